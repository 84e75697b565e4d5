import { clsx } from 'clsx';
import type { ComponentProps } from 'react';
import styles from './plain-buttons.module.css';

type PlainButtonProps = ComponentProps<'button'>;

/** A button that looks like whatever it holds, and fills its line. */
export function UnstyledButton({ className, ...props }: PlainButtonProps) {
  return <button type="button" {...props} className={clsx(styles.plain, styles.wide, className)} />;
}

/** A button that looks like whatever it holds, on a line of its own but no wider. */
export function UnstyledBlockButton({ className, ...props }: PlainButtonProps) {
  return <button type="button" {...props} className={clsx(styles.plain, styles.block, className)} />;
}

export function UnstyledInlineButton({ className, ...props }: PlainButtonProps) {
  return <button type="button" {...props} className={clsx(styles.plain, className)} />;
}

interface LinkButtonProps extends PlainButtonProps {
  linkColor?: string;
  /** Lets a long text run on over the end of the line; without it the link stays in one piece. */
  wordWrap?: boolean;
}

/** A button that reads as a link within a text. */
export function LinkButton({ linkColor, wordWrap = false, className, style, ...props }: LinkButtonProps) {
  return (
    <UnstyledInlineButton
      {...props}
      className={clsx(styles.link, wordWrap ? styles.wrapping : styles.unbroken, className)}
      style={{ color: linkColor, ...style }}
    />
  );
}
