import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import './form-error-hint.css';
import { Icon } from '../kit-wrappers/icon';

interface FormErrorHintProps {
  className?: string;
  children?: ReactNode;
}

/** An error that belongs to no single field, in the look of the kit's form fields. */
export function FormErrorHint({ className, children }: FormErrorHintProps) {
  return (
    <div className={clsx('kelvraui-form-field-hints', className)}>
      <div className="kelvraui-form-field-error">
        <Icon name="status-warning" size="small" />
        <span className="kelvraui-form-field-error__content">{children}</span>
      </div>
    </div>
  );
}
