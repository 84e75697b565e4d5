import type { ReactNode } from 'react';
import { InternalBox } from '../../text/box/internal-box';

/** Markup has a look of its own; a plain text gets one here. */
export function TutorialDescription({ children }: { children: ReactNode }) {
  if (typeof children !== 'string') return children;
  return (
    <InternalBox variant="p" color="text-body-secondary" padding="n">
      {children}
    </InternalBox>
  );
}
