import { clsx } from 'clsx';
import { Button, type ButtonProps } from '#src/kit/display/buttons/button/button';
import { useIsMobile } from '#src/store/use-is-mobile';
import { Icon } from '../kit-wrappers/icon';
import styles from './app-button.module.css';

export interface AppButtonProps extends ButtonProps {
  iconClassName?: string;
}

/**
 * The button of every screen: the kit's, with its text on one line, and with room for a glove on a phone. The
 * variant "icon" shows an icon without a box around it.
 */
export function AppButton({
  variant,
  iconName,
  iconAlign = 'left',
  iconClassName,
  className,
  children,
  ...props
}: AppButtonProps) {
  const isMobile = useIsMobile();
  const isBare = variant === 'icon';
  const hasLabel = Boolean(children);
  // While loading, the kit shows its spinner in place of the icon.
  const icon = iconName && !props.loading && (
    <Icon
      name={iconName}
      alt={props.iconAlt}
      className={clsx(iconClassName, styles.icon, !isBare && hasLabel && styles[`icon-${iconAlign}`])}
    />
  );
  return (
    <Button
      {...props}
      variant={isBare ? 'primary' : variant}
      iconAlign={iconAlign}
      className={clsx(
        className,
        styles.frame,
        isMobile && styles.mobile,
        // Without this class the brand would fill the box again.
        isBare && [styles.bare, 'do-not-overwrite-style'],
        !isBare && !hasLabel && styles['no-label'],
      )}
    >
      {(icon || hasLabel) && (
        <span className={styles.content}>
          {iconAlign === 'left' && icon}
          {hasLabel && <span className={styles.label}>{children}</span>}
          {iconAlign === 'right' && icon}
        </span>
      )}
    </Button>
  );
}
