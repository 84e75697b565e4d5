/*
 * Provides the button for one entry of the phone's menu, and the key handler for the element
 * around the entries. The two are tied by the menuitem role, by which the handler finds the
 * buttons.
 */
import { clsx } from 'clsx';
import { type KeyboardEvent, useEffect, useRef } from 'react';
import { focusElement } from '#src/platform/focus-element';
import { UnstyledButton } from '#src/widgets/buttons/plain-buttons';
import styles from './mobile-side-menu.module.css';

interface MobileSideMenuItemProps {
  text: string;
  onClick: () => void;
  /** Its page is open. */
  active?: boolean;
  disabled?: boolean;
  autoFocus?: boolean;
}

export function MobileSideMenuItem({
  text,
  onClick,
  active = false,
  disabled = false,
  autoFocus = false,
}: MobileSideMenuItemProps) {
  const item = useRef<HTMLButtonElement>(null);
  // The focus can only be set once the button exists, hence an effect.
  useEffect(() => {
    if (autoFocus) focusElement(item.current);
  }, [autoFocus]);
  return (
    <UnstyledButton
      ref={item}
      role="menuitem"
      className={clsx(styles.item, active && styles.active)}
      disabled={disabled}
      aria-current={active ? 'page' : undefined}
      data-cy="navigation-link-item"
      onClick={onClick}
    >
      {text}
    </UnstyledButton>
  );
}

/** What people expect of a menu's keys. */
export function moveFocusOnArrowKeys({ key, currentTarget, target }: KeyboardEvent<HTMLElement>) {
  // Undefined for any other key, which then keeps its usual effect.
  const step = { ArrowDown: 1, ArrowUp: -1 }[key];
  // Read from the document at each key press, so the order is the one drawn and disabled entries
  // are skipped.
  const items = [...currentTarget.querySelectorAll<HTMLElement>('[role=menuitem]:enabled')];
  // Wraps at both ends. With five items, down from index 4 gives 5 % 5 = 0, the first; up from 0
  // gives -1, which at() counts from the end as the last.
  if (step) items.at((items.indexOf(target as HTMLElement) + step) % items.length)?.focus();
}
