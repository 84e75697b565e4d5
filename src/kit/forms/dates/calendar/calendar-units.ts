import {
  addDays,
  addMonths,
  addYears,
  isSameDay,
  isSameMonth,
  isSameYear,
  startOfDay,
  startOfMonth,
  startOfYear,
} from 'date-fns';
import { formatFields, getDateLabel, getMonthYearLabel } from '../texts/date-labels';
import type { Granularity } from '../texts/iso-texts';

/** How a calendar counts: in days on the page of a month, or in months on the page of a year. */
interface CalendarUnit {
  columnCount: number;
  /** How many whole years far a date that can take the focus is looked for. */
  searchYears: number;
  startOfCell(date: Date): Date;
  addCells(date: Date, count: number): Date;
  isSameCell(a: Date, b: Date): boolean;
  startOfPage(date: Date): Date;
  addPages(date: Date, count: number): Date;
  isSamePage(a: Date, b: Date): boolean;
  getCellText(locale: string, date: Date): string;
  getCellLabel(locale: string, date: Date): string;
  getPageTitle(locale: string, date: Date): string;
}

export const CALENDAR_UNITS: Readonly<Record<Granularity, CalendarUnit>> = {
  day: {
    columnCount: 7,
    searchYears: 10,
    startOfCell: startOfDay,
    addCells: addDays,
    isSameCell: isSameDay,
    startOfPage: startOfMonth,
    addPages: addMonths,
    isSamePage: isSameMonth,
    getCellText: (_, date) => `${date.getDate()}`,
    getCellLabel: (locale, date) => getDateLabel(locale, date, 'short'),
    getPageTitle: getMonthYearLabel,
  },
  month: {
    columnCount: 3,
    searchYears: 1,
    startOfCell: startOfMonth,
    addCells: addMonths,
    isSameCell: isSameMonth,
    startOfPage: startOfYear,
    addPages: addYears,
    isSamePage: isSameYear,
    getCellText: (locale, date) => formatFields(locale, date, { month: 'short' }),
    getCellLabel: getMonthYearLabel,
    getPageTitle: (_, date) => `${date.getFullYear()}`,
  },
};
