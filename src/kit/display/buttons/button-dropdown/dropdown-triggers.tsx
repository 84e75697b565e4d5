import { clsx } from 'clsx';
import type { MouseEventHandler, ReactNode, Ref, SyntheticEvent } from 'react';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { type ButtonProps, InternalButton, type InternalButtonProps } from '../button/button';
import labels from './analytics-labels.module.css';
import styles from './button-dropdown.module.css';
import type { ButtonDropdownVariant } from './menu-context';

/** The button beside a menu, for what is done most often. */
export interface ButtonDropdownMainAction
  extends Omit<ButtonProps, 'children' | 'variant' | 'iconAlign' | 'formAction' | 'ref'> {
  text?: string;
  /** Shows that the action leads out of the program. */
  external?: boolean;
  externalIconAriaLabel?: string;
}

interface MenuTriggerButtonProps extends Omit<InternalButtonProps, 'variant'> {
  variant: ButtonDropdownVariant;
  isOpen: boolean;
}

/** The button that opens the menu. */
export function MenuTriggerButton({ variant, isOpen, ...props }: MenuTriggerButtonProps) {
  const isIconOnly = variant === 'icon' || variant === 'inline-icon';
  return (
    <InternalButton
      {...props}
      variant={variant === 'navigation' ? undefined : variant}
      className={clsx(styles['trigger-button'], styles['test-utils-button-trigger'], labels['trigger-label'])}
      iconName={isIconOnly ? 'ellipsis' : 'caret-down-filled'}
      iconAlign="right"
      __iconClass={isIconOnly ? undefined : styles[isOpen ? 'rotate-up' : 'rotate-down']}
      ariaExpanded={isOpen}
      aria-haspopup
      formAction="none"
    />
  );
}

interface MenuTriggerFrameProps {
  isOpen: boolean;
  disabled: boolean;
  /** The variant of the split trigger that it is part of. */
  splitVariant: ButtonDropdownVariant | undefined;
  children: ReactNode;
}

/** Stands around whatever opens the menu, and tells a host console's analytics what a click on it does. */
export function MenuTriggerFrame({ isOpen, disabled, splitVariant, children }: MenuTriggerFrameProps) {
  const detail = { expanded: `${!isOpen}`, label: `.${labels['trigger-label']}` };
  return (
    <div
      className={clsx(
        styles['dropdown-trigger'],
        splitVariant && [styles['trigger-item'], styles[`variant-${splitVariant}`]],
        splitVariant && isVisualRefresh() && styles['visual-refresh'],
      )}
      {...(!disabled && analyticsMetadataAttributes({ action: 'expand', detail }))}
    >
      {children}
    </div>
  );
}

interface SplitTriggerProps {
  variant: ButtonDropdownVariant;
  ariaLabel?: string;
  mainAction: ReactNode;
  onMainActionClick: MouseEventHandler;
  /** The menu's trigger. */
  children: ReactNode;
}

/** The main action and the menu's trigger, side by side. */
export function SplitTrigger({
  variant,
  ariaLabel,
  mainAction,
  onMainActionClick,
  children,
}: SplitTriggerProps) {
  const stop = (event: SyntheticEvent) => event.stopPropagation();
  const detail = { label: `.${labels['main-action-label']}` };
  return (
    // biome-ignore lint/a11y/useSemanticElements: a group of buttons, not of form controls.
    <div role="group" aria-label={ariaLabel} className={styles['split-trigger-wrapper']}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it hears of what happens to its button, whose keys aren't the menu's. */}
      <div
        className={clsx(styles['trigger-item'], styles['split-trigger'], styles[`variant-${variant}`])}
        onClick={onMainActionClick}
        onKeyDown={stop}
        onKeyUp={stop}
        {...analyticsMetadataAttributes({ action: 'click', detail })}
      >
        {mainAction}
      </div>
      {children}
    </div>
  );
}

interface MainActionButtonProps {
  ref: Ref<Focusable>;
  variant: ButtonDropdownVariant;
  mainAction: ButtonDropdownMainAction;
}

export function MainActionButton({ ref, variant, mainAction }: MainActionButtonProps) {
  const { text, external, externalIconAriaLabel, ariaLabel, ...buttonProps } = mainAction;
  const { iconName, iconUrl, iconSvg, iconAlt, ...others } = buttonProps;
  return (
    <InternalButton
      {...others}
      {...(external ? { iconName: 'external', iconAlign: 'right' } : { iconName, iconUrl, iconSvg, iconAlt })}
      ref={ref}
      variant={variant === 'primary' ? 'primary' : 'normal'}
      className={clsx(
        styles['trigger-button'],
        labels['main-action-label'],
        !text && styles['has-no-text'],
        isVisualRefresh() && styles['visual-refresh'],
      )}
      ariaLabel={externalIconAriaLabel ? `${ariaLabel ?? text} ${externalIconAriaLabel}` : ariaLabel}
      formAction="none"
    >
      {text}
    </InternalButton>
  );
}
