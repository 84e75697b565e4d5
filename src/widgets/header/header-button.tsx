import { clsx } from 'clsx';
import { contextClassName } from '#src/kit/core/looks/visual-context';
import { AppButton, type AppButtonProps } from '../buttons/app-button';
import styles from './header-button.module.css';

/** A button in a header bar: as high as the bar, and a part of it to the eye. */
export function HeaderButton({ className, ...props }: AppButtonProps) {
  return (
    <AppButton
      {...props}
      className={clsx('do-not-overwrite-style', contextClassName('top-navigation'), styles.header, className)}
    />
  );
}
