/*
 * Writes the default texts for the size and date of a file, with decimal units and the device's
 * own time zone.
 */
import { formatIsoDate, joinDateTime, padZeros } from '../dates/texts/iso-texts';

/**
 * Must stay in ascending order, since the first fitting row is taken. Each limit is the next row's
 * unit, which leaves no gap.
 */
const sizeUnits = [
  { unit: 'KB', bytes: 1e3, below: 1e6 },
  { unit: 'MB', bytes: 1e6, below: 1e9 },
  { unit: 'GB', bytes: 1e9, below: 1e12 },
  { unit: 'TB', bytes: 1e12, below: Number.POSITIVE_INFINITY },
];

export function formatFileSize(size: number): string {
  // 2,345,000,000 is first below 1e12, so it is divided by 1e9 and reads 2.35 GB. NaN and Infinity
  // are below no limit and give an empty text.
  const fitting = sizeUnits.find(({ below }) => size < below);
  return fitting ? `${(size / fitting.bytes).toFixed(2)} ${fitting.unit}` : '';
}

export function formatFileDate(date: Date): string {
  // These getters answer in local time, not UTC.
  const time = [date.getHours(), date.getMinutes(), date.getSeconds()];
  return joinDateTime(formatIsoDate(date), time.map((part) => padZeros(part, 2)).join(':'));
}
