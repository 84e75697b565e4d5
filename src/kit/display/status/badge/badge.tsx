/*
 * Renders its children in a span whose look comes from a class chosen by the colour.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { pickRootProps, type RootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import styles from './badge.module.css';

export interface BadgeProps extends RootProps {
  /**
   * Each name completes a class name: "severity-low" gives color-severity-low. A new colour
   * therefore needs a matching class in the stylesheet.
   */
  color?:
    | 'grey'
    | 'green'
    | 'blue'
    | 'red'
    | 'severity-critical'
    | 'severity-high'
    | 'severity-medium'
    | 'severity-low'
    | 'severity-neutral';
  children?: ReactNode;
}

export function Badge({ color = 'grey', children, ...props }: BadgeProps) {
  const { __internalRootRef } = useComponentRegistration('Badge', { props: { color } });
  // Taken out to be merged below; left in rootProps, it would be overwritten by the className
  // after the spread.
  const { className, ...rootProps } = pickRootProps(props);
  return (
    <span
      {...rootProps}
      ref={__internalRootRef}
      className={clsx(className, styles.badge, styles[`color-${color}`])}
    >
      {children}
    </span>
  );
}
setDisplayName(Badge, 'Badge');
