import { clsx } from 'clsx';
import type { ComponentProps } from 'react';
import { FormField } from '#src/kit/forms/field/form-field';
import { useIsMobile } from '#src/store/use-is-mobile';
import styles from './responsive-form-field.module.css';

/** The kit's form field, with larger texts on a phone. */
export function ResponsiveFormField({ className, ...props }: ComponentProps<typeof FormField>) {
  const isMobile = useIsMobile();
  return <FormField {...props} className={clsx(className, isMobile && styles.mobile)} />;
}
