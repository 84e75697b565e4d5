import type { ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import type { RootProps } from '#src/kit/core/registration/root-props';
import type { DropdownStatusType } from '#src/kit/forms/choosing/options/use-dropdown-status';
import type {
  FilteringProperty,
  PropertyFilterQuery,
} from '../collection-functions/property-filter-predicate';
import type { PropertyFilterTexts } from './property-filter-texts';
import type { FilteringOption, FreeTextFiltering } from './query/filter-model';
import type { GroupText } from './query/suggestions';
import type { PropertyFilterLoadDetail } from './use-property-filter-load-items';

export interface PropertyFilterProps extends RootProps {
  ref?: Ref<Focusable>;
  /** The owner keeps it, and applies it to its items. */
  query: PropertyFilterQuery;
  onChange?: ComponentEventHandler<PropertyFilterQuery>;
  filteringProperties: readonly FilteringProperty[];
  /** The values that are suggested. */
  filteringOptions?: readonly FilteringOption[];
  customGroupsText?: readonly GroupText[];
  /** Lets the user join tokens in groups. The query then has `tokenGroups` in place of `tokens`. */
  enableTokenGroups?: boolean;
  /** Takes only texts that name a property. */
  disableFreeTextFiltering?: boolean;
  freeTextFiltering?: FreeTextFiltering;
  /** Leaves out the choice between "and" and "or". */
  hideOperations?: boolean;
  /** How many tokens are shown until the user asks for all. */
  tokenLimit?: number;
  /** The owner loads the properties too, so it is also asked while nothing has been typed. */
  asyncProperties?: boolean;
  onLoadItems?: ComponentEventHandler<PropertyFilterLoadDetail>;
  /** For many values: only the rows in sight are rendered. */
  virtualScroll?: boolean;
  /** What drops down may leave whatever scrolls or clips around the filter. */
  expandToViewport?: boolean;
  /** Stands before the search field. */
  customControl?: ReactNode;
  /** Takes the place of the button that removes all tokens. */
  customFilterActions?: ReactNode;
  filteringPlaceholder?: string;
  filteringAriaLabel?: string;
  filteringEmpty?: ReactNode;
  filteringLoadingText?: ReactNode;
  filteringFinishedText?: ReactNode;
  filteringErrorText?: ReactNode;
  filteringRecoveryText?: ReactNode;
  filteringStatusType?: DropdownStatusType;
  filteringConstraintText?: ReactNode;
  /** The number of matches in words; shown while there are tokens. */
  countText?: string;
  disabled?: boolean;
  i18nStrings?: PropertyFilterTexts;
  tokenLimitShowFewerAriaLabel?: string;
  tokenLimitShowMoreAriaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  controlId?: string;
}
