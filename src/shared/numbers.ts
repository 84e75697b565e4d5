/** The whole number at the start of a text, or the fallback. */
export function parseIntOr(text: string | undefined, fallback = 0): number {
  const number = Number.parseInt(text ?? '', 10);
  return Number.isNaN(number) ? fallback : number;
}

/** With that many decimals; in the device's own format where no language is given. */
export function formatDecimals(value: number, decimals: number, language?: string): string {
  return value.toLocaleString(language, {
    minimumFractionDigits: decimals,
    maximumFractionDigits: decimals,
    useGrouping: false,
    // What is next to nothing has no sign: "-0.0" is no temperature.
    signDisplay: 'negative',
  });
}

const byteUnits = ['B', 'KB', 'MB', 'GB', 'TB'];

/** With a point in every language, as technical units are written. */
export function formatByteSize(size: number | string | undefined): string {
  const bytes = Number(size) || 0;
  if (bytes < 1024) return `${bytes} B`;
  const power = Math.min(Math.floor(Math.log2(bytes) / 10), byteUnits.length - 1);
  return `${(bytes / 1024 ** power).toFixed(power === 1 ? 1 : 2)} ${byteUnits[power]}`;
}
