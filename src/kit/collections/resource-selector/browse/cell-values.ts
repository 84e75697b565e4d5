const UNITS = ['Bytes', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB'];

export function formatCellaroSize(size: number | undefined): string {
  if (typeof size !== 'number') return '-';
  if (size === 0) return '0 Bytes';
  // Exact for every power of 1024, unlike a quotient of natural logarithms.
  const power = Math.floor(Math.log2(size) / 10);
  return `${Number((size / 1024 ** power).toFixed(2))} ${UNITS[power]}`;
}

/** A missing date counts as the earliest. */
export function compareDates<Row>(getDate: (row: Row) => string | undefined) {
  const getTime = (row: Row) => new Date(getDate(row) ?? 0).getTime() || 0;
  return (a: Row, b: Row) => getTime(a) - getTime(b);
}
