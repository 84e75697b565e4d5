import { createContext } from 'react';
import type { DropdownPosition } from './dropdown-space';

export type DropdownSide = 'bottom-right' | 'bottom-left' | 'top-right' | 'top-left';

/** Tells what a panel holds where the panel lies from its trigger. */
export const DropdownPositionContext = createContext<DropdownSide>('bottom-right');

export function getDropdownSide({ dropBlockStart, dropInlineStart }: DropdownPosition): DropdownSide {
  return `${dropBlockStart ? 'top' : 'bottom'}-${dropInlineStart ? 'left' : 'right'}`;
}
