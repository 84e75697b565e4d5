import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { pickRootProps, type RootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import styles from './text-content.module.css';

export interface TextContentProps extends RootProps {
  children?: ReactNode;
}

/** Gives plain markup, such as a text that was written elsewhere, the looks of the kit. */
export function TextContent({ children, ...props }: TextContentProps) {
  const { __internalRootRef } = useComponentRegistration('TextContent');
  const { className, ...rootProps } = pickRootProps(props);
  return (
    <div {...rootProps} ref={__internalRootRef} className={clsx(className, styles['text-content'])}>
      {children}
    </div>
  );
}
setDisplayName(TextContent, 'TextContent');
