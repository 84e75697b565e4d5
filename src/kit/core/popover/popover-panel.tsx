import { clsx } from 'clsx';
import type { KeyboardEvent, ReactNode } from 'react';
import { isOwnEvent } from '../dom/nodes';
import { KeyCodes } from '../events/keys';
import { FocusTrap } from '../focus/focus-trap';
import { usePrefixedId } from '../hooks/use-ids';
import styles from './popover.module.css';

export interface PopoverPanelProps {
  header?: ReactNode;
  children: ReactNode;
  /** Called when Escape is pressed inside. */
  onDismiss?: (() => void) | undefined;
  /** An annotation is a dialog that leaves the rest of the page usable. */
  variant?: 'annotation' | undefined;
  /** What may draw outside its box, such as focus rings. */
  overflowVisible?: 'both' | 'content' | undefined;
  className?: string | undefined;
  /** Names the dialog instead of its header. */
  ariaLabelledby?: string | undefined;
}

/** What a popover shows. With a dismiss control it is a dialog. */
export function PopoverPanel({
  header,
  children,
  dismissControl,
  onDismiss,
  variant,
  overflowVisible,
  className,
  ariaLabelledby,
}: PopoverPanelProps & { dismissControl?: ReactNode }) {
  const headerId = usePrefixedId('kelvraui-popover-');
  const isDialog = Boolean(dismissControl);
  const isModal = isDialog && variant !== 'annotation';
  const dialogProps = isDialog && {
    role: 'dialog',
    'aria-modal': isModal || undefined,
    'aria-labelledby': ariaLabelledby ?? (header ? headerId : undefined),
  };

  function onKeyDown(event: KeyboardEvent) {
    if (event.keyCode !== KeyCodes.escape || !isOwnEvent(event)) return;
    event.stopPropagation();
    onDismiss?.();
  }

  return (
    <FocusTrap disabled={!isModal}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it hears the keys of what it holds. */}
      <div
        // Takes the focus of a click on plain text, so that the escape key still works after it.
        tabIndex={onDismiss ? -1 : undefined}
        className={clsx(
          styles.body,
          className,
          overflowVisible === 'both' && styles['body-overflow-visible'],
        )}
        onKeyDown={onKeyDown}
        {...dialogProps}
      >
        {header && (
          <div className={clsx(styles['header-row'], isDialog && styles['has-dismiss'])}>
            {dismissControl}
            <div className={styles.header} id={headerId}>
              <h2>{header}</h2>
            </div>
          </div>
        )}
        <div className={clsx(!header && isDialog && styles['has-dismiss'])}>
          {!header && dismissControl}
          <div className={clsx(styles.content, overflowVisible && styles['content-overflow-visible'])}>
            {children}
          </div>
        </div>
      </div>
    </FocusTrap>
  );
}
