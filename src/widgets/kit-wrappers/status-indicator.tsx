/*
 * Wraps the kit's status indicator so that it can stand one empty line away from neighbouring
 * text.
 */
import type { ReactNode } from 'react';
import {
  StatusIndicator as KitStatusIndicator,
  type StatusIndicatorProps,
} from '#src/kit/display/status/status-indicator/status-indicator';

interface SpacedStatusIndicatorProps extends Pick<StatusIndicatorProps, 'type'> {
  'data-cy'?: string;
  children?: ReactNode;
  /** Sets the indicator apart from the text before or after it. */
  addLineBreak?: 'none' | 'before' | 'after';
}

export function StatusIndicator({ addLineBreak = 'none', ...props }: SpacedStatusIndicatorProps) {
  // The first break ends the current line, the second leaves an empty one. At most one of the two
  // places below renders it.
  const emptyLine = (
    <>
      <br />
      <br />
    </>
  );
  return (
    <>
      {addLineBreak === 'before' && emptyLine}
      <KitStatusIndicator {...props} />
      {addLineBreak === 'after' && emptyLine}
    </>
  );
}
