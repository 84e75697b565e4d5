import { page } from 'vitest/browser';

/** The text of one column's cells, counted from 0, from top to bottom. */
export function readColumn(index: number): string[] {
  return [...document.querySelectorAll<HTMLTableRowElement>('tbody tr')].map(
    ({ cells }) => cells[index]?.textContent ?? '',
  );
}

export const button = (name: string) => page.getByRole('button', { name, exact: true });
