/*
 * Adds a class to the kit's input on a phone, after the caller's own, and passes the other props
 * on untouched.
 */
import { clsx } from 'clsx';
import { Input, type InputProps } from '#src/kit/forms/text/input/input';
import { useIsMobile } from '#src/store/use-is-mobile';
import styles from './responsive-input.module.css';

/** The kit's input, larger on a phone. */
export function ResponsiveInput({ className, ...props }: InputProps) {
  const isMobile = useIsMobile();
  return <Input {...props} className={clsx(className, isMobile && styles.mobile)} />;
}
