/*
 * Shows a text behind an icon that tells of a state. StatusIndicator fills in the defaults,
 * registers and passes on to InternalStatusIndicator, which other components can use directly for
 * the settings that begin with two underscores. The type picks both the status class and the icon
 * from STATUS_ICONS, apart from "loading", which has no icon there and draws a spinner.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { useKitStyles } from '#src/kit/core/registration/kit-build';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { type IconProps, InternalIcon } from '../../icon/icon';
import { InternalSpinner } from '../spinner/spinner';
import { STATUS_ICONS } from '../status-icons';
import sheet from './status-indicator.module.css';

/**
 * A key added to STATUS_ICONS becomes a type here by itself. "loading" is added by hand since it
 * has no icon name.
 */
export type StatusIndicatorType = keyof typeof STATUS_ICONS | 'loading';

export interface StatusIndicatorProps extends RootProps {
  type?: StatusIndicatorType;
  children?: ReactNode;
  /**
   * With a text here the icon becomes an image of that name to assistive technology; without one
   * it gets neither role nor label.
   */
  iconAriaLabel?: string;
  /** Takes the place of the type's colour. */
  colorOverride?: 'red' | 'grey' | 'blue' | 'green' | 'yellow';
  /** Without it the text is cut off at the end of the line. */
  wrapText?: boolean;
}

export function StatusIndicator({ type = 'success', wrapText = true, ...props }: StatusIndicatorProps) {
  // Read from props but not taken out of them, so the spread below still passes it on.
  const { colorOverride } = props;
  const registration = useComponentRegistration('StatusIndicator', {
    props: { colorOverride, type, wrapText },
  });
  return <InternalStatusIndicator type={type} wrapText={wrapText} {...props} {...registration} />;
}
setDisplayName(StatusIndicator, 'StatusIndicator');

interface InternalStatusIndicatorProps extends StatusIndicatorProps, InternalRootProps {
  /**
   * Required here, while the public component falls back to "success".
   */
  type: StatusIndicatorType;
  __size?: IconProps['size'];
  /** "inline" lets the text flow on in the lines around it. */
  __display?: 'inline' | 'inline-block';
  /** Draws attention to it when it appears. */
  __animate?: boolean;
}

/**
 * The outer span carries the root props and the colour classes, the inner one the layout. __size
 * reaches the icon but not the spinner, which keeps its normal size. In "inline" display a
 * non-breaking space parts the icon from the text.
 */
export function InternalStatusIndicator({
  type,
  children,
  iconAriaLabel,
  colorOverride,
  wrapText = true,
  __size = 'normal',
  __display = 'inline-block',
  __animate = false,
  __internalRootRef,
  ...props
}: InternalStatusIndicatorProps) {
  const styles = useKitStyles(sheet);
  const { className, ...rootProps } = pickRootProps(props);
  return (
    <span
      {...rootProps}
      ref={__internalRootRef}
      className={clsx(
        className,
        styles.root,
        styles[`status-${type}`],
        styles[`color-override-${colorOverride}`],
      )}
    >
      <span
        className={clsx(
          styles.container,
          styles[`display-${__display}`],
          !wrapText && styles['overflow-ellipsis'],
          __animate && styles['container-fade-in'],
        )}
      >
        <span
          className={clsx(styles.icon, __animate && styles['icon-shake'])}
          {...(iconAriaLabel && { role: 'img', 'aria-label': iconAriaLabel })}
        >
          {type === 'loading' ? (
            <InternalSpinner />
          ) : (
            <InternalIcon name={STATUS_ICONS[type]} size={__size} />
          )}
          {__display === 'inline' && <>&nbsp;</>}
        </span>
        {children}
      </span>
    </span>
  );
}
