import type { ReactNode } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import type { PopoverSize } from '#src/kit/core/popover/popover-container';
import type { RootProps } from '#src/kit/core/registration/root-props';

export type ChartStatusType = 'finished' | 'loading' | 'error';

export interface ChartStatusProps {
  statusType?: ChartStatusType;
  /** Shown when there is no data. */
  empty?: ReactNode;
  /** Shown when the filter hides all of it. */
  noMatch?: ReactNode;
  loadingText?: string;
  errorText?: string;
  recoveryText?: string;
  onRecoveryClick?: ComponentEventHandler;
}

export interface ChartI18nStrings {
  filterLabel?: string;
  filterPlaceholder?: string;
  filterSelectedAriaLabel?: string;
  legendAriaLabel?: string;
  chartAriaRoleDescription?: string;
  detailPopoverDismissAriaLabel?: string;
}

/** What every chart takes. */
export interface ChartProps extends ChartStatusProps, RootProps {
  /** Fills the height of its parent. */
  fitHeight?: boolean;
  hideFilter?: boolean;
  /** Stand beside the filter of the series. */
  additionalFilters?: ReactNode;
  hideLegend?: boolean;
  legendTitle?: string;
  detailPopoverSize?: PopoverSize;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescription?: string;
  i18nStrings?: ChartI18nStrings;
}
