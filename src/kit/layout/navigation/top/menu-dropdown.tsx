/*
 * Provides the menu button of the top navigation in two layers: a full dropdown menu, and the bare
 * trigger that it draws. The dropdown hands its ref, open state and click handler to the trigger
 * through a builder function. The trigger holds no state, so the bar also uses it alone for the
 * overflow menu, and the measured copy uses it just for its size.
 */
import { clsx } from 'clsx';
import type { ReactNode, Ref } from 'react';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { setDisplayName } from '#src/kit/core/registration/root-props';
import {
  InternalButtonDropdown,
  type InternalButtonDropdownProps,
} from '#src/kit/display/buttons/button-dropdown/internal-button-dropdown';
import { InternalIcon } from '#src/kit/display/icon/icon';
import styles from './menu-dropdown.module.css';
import { UtilityIcon, type UtilityIconProps } from './utility-icon';

/** How far the trigger's text stays from the end of the bar. */
export type EndOffset = 'l' | 'xxl';

/**
 * The variant is left out because the component fixes it to navigation.
 */
interface MenuDropdownProps extends Omit<InternalButtonDropdownProps, 'variant'>, UtilityIconProps {
  offsetRight?: EndOffset;
}

/** A menu behind a button of the top navigation. */
export function MenuDropdown({
  iconName,
  iconUrl,
  iconAlt,
  iconSvg,
  badge,
  offsetRight,
  children,
  ...props
}: MenuDropdownProps) {
  // The icon, badge, offset and text are taken out of the props and go to the trigger; what
  // remains belongs to the dropdown.
  return (
    <InternalButtonDropdown
      {...props}
      variant="navigation"
      preferCenter
      customTriggerBuilder={({ triggerRef, testUtilsClass, ariaLabel, ariaExpanded, disabled, onClick }) => (
        <MenuDropdownTrigger
          ref={triggerRef}
          className={testUtilsClass}
          icon={{ iconName, iconUrl, iconAlt, iconSvg, badge }}
          offsetRight={offsetRight}
          ariaLabel={ariaLabel}
          isOpen={ariaExpanded}
          disabled={disabled}
          onClick={onClick}
        >
          {children}
        </MenuDropdownTrigger>
      )}
    />
  );
}
setDisplayName(MenuDropdown, 'MenuDropdown');

interface MenuDropdownTriggerProps {
  ref?: Ref<Focusable>;
  className?: string;
  icon?: UtilityIconProps;
  /**
   * Picks the class offset-right-l or offset-right-xxl; left out, no such class is set.
   */
  offsetRight?: EndOffset;
  ariaLabel?: string;
  isOpen: boolean;
  disabled?: boolean;
  onClick?(): void;
  children?: ReactNode;
}

/**
 * Without children it shows the icon alone, with no caret, so ariaLabel is then needed to name the
 * button.
 */
export function MenuDropdownTrigger({
  ref,
  className,
  icon,
  offsetRight,
  ariaLabel,
  isOpen,
  disabled = false,
  onClick,
  children,
}: MenuDropdownTriggerProps) {
  return (
    <button
      ref={ref as Ref<HTMLButtonElement>}
      type="button"
      className={clsx(className, styles.trigger, offsetRight && styles[`offset-right-${offsetRight}`])}
      aria-label={ariaLabel}
      aria-expanded={isOpen}
      aria-haspopup
      disabled={disabled}
      onClick={(event) => {
        event.preventDefault();
        // The handler gets no event, and the measured copy passes no handler at all.
        onClick?.();
      }}
    >
      <UtilityIcon {...icon} />
      {children && (
        <>
          <span className={styles.text}>{children}</span>
          <InternalIcon name="caret-down-filled" className={clsx(styles.caret, isOpen && styles.open)} />
        </>
      )}
    </button>
  );
}
