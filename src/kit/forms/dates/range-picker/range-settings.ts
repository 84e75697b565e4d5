import type { Dispatch, ReactNode, SetStateAction } from 'react';
import type { DateRules } from '../calendar/focusable-date';
import type { TimeFormat } from '../texts/date-labels';
import type { PendingAbsoluteRange, RangeValueSettings, RelativeDateRange } from './range-value';
import type { RangeTexts } from './use-range-texts';

/** What the owner of a range picker tells its dialog. */
export interface RangeOptions extends RangeValueSettings, DateRules {
  /** The presets. The chosen one is reported as the very record that it is here. */
  relativeOptions?: ReadonlyArray<RelativeDateRange & { key: string }>;
  /** 0 is Sunday. The locale's own without it. */
  startOfWeek?: number;
  timeInputFormat?: TimeFormat;
  showClearButton?: boolean;
  /** Drawn below the inputs of an absolute range. */
  customAbsoluteRangeControl?: (
    pending: PendingAbsoluteRange,
    setPending: Dispatch<SetStateAction<PendingAbsoluteRange>>,
  ) => ReactNode;
}

/** What all parts of the dialog go by. */
export interface RangeSettings extends RangeOptions {
  locale: string;
  timeInputFormat: TimeFormat;
  /** One month in place of two, on a phone. */
  isSingleGrid: boolean;
  texts: RangeTexts;
}
