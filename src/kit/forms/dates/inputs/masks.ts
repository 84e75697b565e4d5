/*
 * Defines which numbers a date or time is made of, for the mask format to enforce. Segments stand
 * in reading order, and the day relies on that: its limit comes from the year and month before it.
 */
import { getDaysInMonth } from 'date-fns';
import type { TimeFormat } from '../texts/date-labels';
import { type Granularity, parseIsoDate } from '../texts/iso-texts';
import type { MaskDefinition, MaskSegment } from './mask-format';

/**
 * The default fills in the missing front digits, so 24 is completed to 2024.
 */
const YEAR_SEGMENT: MaskSegment = { min: 0, max: 9999, default: 2000, length: 4 };
const MONTH_SEGMENT: MaskSegment = { min: 1, max: 12, length: 2 };
const DAY_SEGMENT: MaskSegment = {
  min: 1,
  // Only the year and month are read, so an unfinished day doesn't matter: 2024/02/3 gives 29.
  max: (text) => getDaysInMonth(parseIsoDate(text.split('/', 2).join('-'))),
  length: 2,
};
const SIXTY_SEGMENT: MaskSegment = { min: 0, max: 59, length: 2 };

export function getDateMask(granularity: Granularity): MaskDefinition {
  return {
    separator: '/',
    inputSeparators: ['-', '.', ' '],
    segments: [YEAR_SEGMENT, MONTH_SEGMENT, ...(granularity === 'day' ? [DAY_SEGMENT] : [])],
  };
}

export function getTimeMask(format: TimeFormat, use24Hour: boolean): MaskDefinition {
  // A twelve-hour clock has no hour 0, so its hours begin at 1.
  const hours = use24Hour ? { min: 0, max: 23, length: 2 } : { min: 1, max: 12, length: 2 };
  return {
    separator: ':',
    segments: [hours, SIXTY_SEGMENT, SIXTY_SEGMENT].slice(0, format.split(':').length),
  };
}
