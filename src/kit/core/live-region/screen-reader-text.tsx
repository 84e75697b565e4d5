/*
 * Renders a span with the kit's own class, to which a caller's class is added instead of taking
 * its place.
 */
import { clsx } from 'clsx';
import type { ComponentProps } from 'react';
import { useKitStyles } from '../registration/kit-build';
import sheet from './screen-reader-text.module.css';

/** Text that only screen readers read. */
export function ScreenReaderText({ className, ...props }: ComponentProps<'span'>) {
  const styles = useKitStyles(sheet);
  return <span {...props} className={clsx(styles.root, className)} />;
}
