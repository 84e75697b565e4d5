import type { TFunction } from 'i18next';
import { sortAriaLabel } from './sort-aria-label';

/** How a column is called that the user can sort by. */
export function sortableColumn(id: string, header: string, t: TFunction) {
  return {
    id,
    header,
    ariaLabel: ({ sorted, descending }: { sorted: boolean; descending: boolean }) =>
      sortAriaLabel(header, sorted, descending, t),
  };
}
