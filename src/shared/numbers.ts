/** The whole number at the start of a text, or the fallback. */
export function parseIntOr(text: string | undefined, fallback = 0): number {
  const number = Number.parseInt(text ?? '', 10);
  return Number.isNaN(number) ? fallback : number;
}

/** As `toFixed` does, but what is next to nothing has no sign: "-0.0" is no temperature. */
export function toDecimals(value: number, decimals: number): string {
  return value.toFixed(decimals).replace(/^-(?=[0.]+$)/, '');
}

const byteUnits = ['B', 'KB', 'MB', 'GB', 'TB'];

export function formatByteSize(size: number | string | undefined): string {
  const bytes = Number(size) || 0;
  if (bytes < 1024) return `${bytes} B`;
  const power = Math.min(Math.floor(Math.log2(bytes) / 10), byteUnits.length - 1);
  return `${(bytes / 1024 ** power).toFixed(power === 1 ? 1 : 2)} ${byteUnits[power]}`;
}
