import { createContext } from 'react';
import type { DropdownPosition } from './dropdown-space';

export type DropdownSide = 'bottom-right' | 'bottom-left' | 'top-right' | 'top-left';

/** Tells the content of a panel on which side of its trigger the panel lies. */
export const DropdownPositionContext = createContext<DropdownSide>('bottom-right');

export function getDropdownSide({ dropBlockStart, dropInlineStart }: DropdownPosition): DropdownSide {
  return `${dropBlockStart ? 'top' : 'bottom'}-${dropInlineStart ? 'left' : 'right'}`;
}
