/*
 * Draws the head of an overflow menu view: a title with optional secondary text, a close button,
 * and a back button where there is a view to go back to.
 */
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { InternalBox } from '#src/kit/display/text/box/internal-box';
import styles from './overflow-menu.module.css';

interface OverflowMenuHeaderProps {
  /** By which the list below is labelled. */
  id: string;
  title?: string;
  /**
   * The submenu puts the utility's description here; the first list passes none.
   */
  secondaryText?: string;
  backIconAriaLabel?: string;
  dismissIconAriaLabel?: string;
  /**
   * Its presence decides whether the back button is shown, so the first list, which has nowhere to
   * go back to, leaves it out.
   */
  onBack?(): void;
  onClose(): void;
}

export function OverflowMenuHeader({
  id,
  title,
  secondaryText,
  backIconAriaLabel,
  dismissIconAriaLabel,
  onBack,
  onClose,
}: OverflowMenuHeaderProps) {
  return (
    <div className={styles.header}>
      {onBack && (
        <InternalButton
          variant="icon"
          iconName="angle-left"
          formAction="none"
          ariaLabel={backIconAriaLabel}
          onClick={onBack}
        />
      )}
      <div className={styles['header-text']}>
        <InternalBox variant="h2" padding="n">
          <span id={id}>{title}</span>
        </InternalBox>
        {secondaryText && <div className={styles['secondary-text']}>{secondaryText}</div>}
      </div>
      <InternalButton
        variant="icon"
        iconName="close"
        formAction="none"
        ariaLabel={dismissIconAriaLabel}
        onClick={onClose}
      />
    </div>
  );
}
