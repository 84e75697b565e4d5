/*
 * Supplies two small buttons for panels: one that opens or toggles a panel and one that closes it.
 * Neither holds state; the caller passes labels, icons and the click handler.
 */
import { clsx } from 'clsx';
import { type ReactNode, type Ref, useRef } from 'react';
import { type Focusable, useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { type IconName, InternalIcon } from '#src/kit/display/icon/icon';
import styles from './panel-buttons.module.css';

interface PanelButtonProps {
  ref?: Ref<Focusable>;
  className?: string;
  ariaLabel?: string;
  onClick?: () => void;
}

interface ToggleButtonProps extends PanelButtonProps {
  ariaExpanded?: boolean;
  ariaControls?: string;
  iconName?: IconName;
  iconSvg?: ReactNode;
  badge?: boolean;
  disabled?: boolean;
  testId?: string;
}

/**
 * The outer ref takes a Focusable, not the element, so focus is forwarded to the inner button. The
 * popup hint is given only while ariaExpanded is false or missing; once expanded, undefined
 * removes the attribute altogether. The type keeps a click from submitting a form around it.
 */
export function AppLayoutToggleButton({ ref, ariaExpanded, ...props }: ToggleButtonProps) {
  const button = useRef<HTMLButtonElement>(null);
  useFocusForwarding(ref, button);
  return (
    <button
      ref={button}
      type="button"
      className={clsx(props.className, styles['toggle-button'])}
      aria-label={props.ariaLabel}
      aria-expanded={ariaExpanded}
      aria-haspopup={!ariaExpanded || undefined}
      aria-controls={props.ariaControls}
      data-testid={props.testId}
      disabled={props.disabled}
      onClick={props.onClick}
    >
      <InternalIcon name={props.iconName} svg={props.iconSvg} badge={props.badge} />
    </button>
  );
}

/**
 * Shows a cross unless the caller names another icon, such as an arrow towards the side where the
 * panel goes. The ref and the remaining props go straight to InternalButton, but variant and
 * formAction come after them and cannot be overridden.
 */
export function AppLayoutCloseButton({
  iconName = 'close',
  ...props
}: PanelButtonProps & { iconName?: IconName }) {
  return (
    <span className={styles['close-button']}>
      <InternalButton {...props} variant="icon" iconName={iconName} formAction="none" />
    </span>
  );
}
