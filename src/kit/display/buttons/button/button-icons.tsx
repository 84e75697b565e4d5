/*
 * Draws the icon or spinner on either side of a button's text. The left and right components take
 * the same props and ask one function for the side, so a given icon appears in one of them and the
 * other renders nothing.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { useKitStyles } from '#src/kit/core/registration/kit-build';
import { type IconName, InternalIcon } from '../../icon/icon';
import { InternalSpinner } from '../../status/spinner/spinner';
import sheet from './button.module.css';

export type ButtonVariant =
  | 'normal'
  | 'primary'
  | 'link'
  | 'icon'
  | 'inline-icon'
  | 'flashbar-icon'
  | 'modal-dismiss'
  | 'inline-link'
  | 'breadcrumb-group'
  | 'menu-trigger';

export interface ButtonIconProps {
  variant?: ButtonVariant;
  iconName?: IconName;
  iconUrl?: string;
  iconSvg?: ReactNode;
  iconAlt?: string;
  iconAlign?: 'left' | 'right';
  loading?: boolean;
}

export interface InternalButtonIconProps extends ButtonIconProps {
  /** Marks the icon with a dot. */
  badge?: boolean;
  __iconClass?: string;
}

/** What stands before the text. While loading that is the spinner, on whichever side the icon is. */
export function ButtonLeftIcon(props: InternalButtonIconProps) {
  const styles = useKitStyles(sheet);
  // Checked before the side and the icon, so a button without an icon gets a spinner too.
  if (props.loading) return <InternalSpinner className={clsx(styles.icon, styles['icon-left'])} />;
  return resolveIconAlign(props) === 'left' && <ButtonIcon {...props} />;
}

export function ButtonRightIcon(props: InternalButtonIconProps) {
  return resolveIconAlign(props) === 'right' && <ButtonIcon {...props} />;
}

function ButtonIcon(props: InternalButtonIconProps) {
  const styles = useKitStyles(sheet);
  const { variant, iconName, iconUrl, iconSvg, iconAlt, badge, __iconClass } = props;
  // Without this a button with no icon would still get the icon element and its classes.
  if (!iconName && !iconUrl && !iconSvg) return null;
  return (
    <InternalIcon
      className={clsx(styles.icon, styles[`icon-${resolveIconAlign(props)}`], __iconClass)}
      name={iconName}
      url={iconUrl}
      svg={iconSvg}
      alt={iconAlt}
      size={variant === 'modal-dismiss' ? 'medium' : 'normal'}
      badge={badge}
    />
  );
}

/**
 * The two icon variants ignore the side asked for: "icon" with "right" gives "left", while
 * "normal" with "right" stays "right".
 */
function resolveIconAlign({ variant, iconAlign = 'left' }: ButtonIconProps): 'left' | 'right' {
  return variant === 'icon' || variant === 'inline-icon' ? 'left' : iconAlign;
}
