/*
 * Draws a button with two states and asks its owner to switch between them. ToggleButton fills in
 * the defaults and registers the component, then hands everything to InternalToggleButton, which
 * picks classes and icons by the state and draws an InternalButton. A click goes the other way:
 * toggle reports the wanted state through onChange, and the look changes only once the owner
 * passes a new pressed value.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import {
  type ComponentEvent,
  type ComponentEventHandler,
  emitEvent,
} from '#src/kit/core/events/component-event';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import type { IconName } from '../../icon/icon';
import { type ButtonProps, InternalButton } from '../button/button';
import styles from './toggle-button.module.css';

type SharedButtonProps = Pick<
  ButtonProps,
  | 'ref'
  | 'children'
  | 'iconName'
  | 'iconUrl'
  | 'iconSvg'
  | 'loading'
  | 'loadingText'
  | 'disabled'
  | 'disabledReason'
  | 'wrapText'
  | 'ariaLabel'
  | 'ariaDescribedby'
  | 'ariaControls'
>;

export interface ToggleButtonProps extends RootProps, SharedButtonProps {
  /** The owner keeps whether the button is pressed. */
  pressed?: boolean;
  variant?: 'normal' | 'icon';
  /** Takes the place of the icon while pressed, as do the two below for their kinds. */
  pressedIconName?: IconName;
  pressedIconUrl?: string;
  pressedIconSvg?: ReactNode;
  /**
   * The detail carries the state asked for, not the one shown at the time of the click.
   */
  onChange?: ComponentEventHandler<{ pressed: boolean }>;
}

/** A button that stays pressed until it is clicked again. */
export function ToggleButton({
  pressed = false,
  variant = 'normal',
  wrapText = true,
  ...props
}: ToggleButtonProps) {
  // Read without being taken out of props, so that the spread below still hands both on.
  const { iconName, pressedIconName } = props;
  const registration = useComponentRegistration('ToggleButton', {
    props: { iconName, pressedIconName, pressed, variant, wrapText },
  });
  return (
    <InternalToggleButton
      {...props}
      {...registration}
      pressed={pressed}
      variant={variant}
      wrapText={wrapText}
    />
  );
}
setDisplayName(ToggleButton, 'ToggleButton');

/**
 * The kinds of icon fall back one by one: a pressed button without pressedIconName keeps iconName,
 * whatever the other two do.
 */
function InternalToggleButton({ pressed, variant, ...props }: ToggleButtonProps & InternalRootProps) {
  // className is taken out to be joined with the classes below, as the className set after the
  // spread would replace it.
  const { className, ...rootProps } = pickRootProps(props);

  function toggle(event: ComponentEvent<object>) {
    event.preventDefault();
    // Nothing is stored here, so an owner that ignores the event is asked for the same state at
    // the next click.
    emitEvent(props.onChange, { pressed: !pressed });
  }

  return (
    <InternalButton
      {...rootProps}
      __internalRootRef={props.__internalRootRef}
      ref={props.ref}
      className={clsx(className, styles[`variant-${variant}`], pressed && styles.pressed)}
      variant={variant}
      formAction="none"
      iconName={(pressed && props.pressedIconName) || props.iconName}
      iconUrl={(pressed && props.pressedIconUrl) || props.iconUrl}
      iconSvg={(pressed && props.pressedIconSvg) || props.iconSvg}
      loading={props.loading}
      loadingText={props.loadingText}
      disabled={props.disabled}
      disabledReason={props.disabledReason}
      wrapText={props.wrapText}
      ariaLabel={props.ariaLabel}
      ariaDescribedby={props.ariaDescribedby}
      ariaControls={props.ariaControls}
      aria-pressed={pressed}
      onClick={toggle}
    >
      {props.children}
    </InternalButton>
  );
}
