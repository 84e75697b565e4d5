import { clsx } from 'clsx';
import type { ReactNode } from 'react';

/** Recognises the class of a visual context and captures its name. */
export const CONTEXT_CLASS_PATTERN = /kelvraui-context-([\w-]+)/;

/** The class by which a region has the components inside it drawn for its background. */
export function contextClassName(contextName: string): string {
  return `kelvraui-context-${contextName}`;
}

interface VisualContextScopeProps {
  contextName: string;
  className?: string;
  children?: ReactNode;
}

export function VisualContextScope({ contextName, className, children }: VisualContextScopeProps) {
  return <div className={clsx(contextClassName(contextName), className)}>{children}</div>;
}
