type Translate = (key: string, values?: Record<string, string>) => string;

/** What a screen reader says of a sortable column. */
export function sortAriaLabel(label: string, sorted: boolean, descending: boolean, t: Translate): string {
  const order = t(descending ? 'table.desc' : 'table.asc');
  return `${label} ${sorted ? t('table.sorted_by', { order }) : t('table.not_sorted')}`;
}
