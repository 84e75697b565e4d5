import { useRef } from 'react';
import {
  type ComponentEvent,
  type ComponentEventHandler,
  emitEvent,
} from '#src/kit/core/events/component-event';
import type { LoadItemsDetail } from '#src/kit/forms/choosing/navigation/use-load-items';
import type { FilteringProperty, FilterOperator } from '../collection-functions/property-filter-predicate';

export interface PropertyFilterLoadDetail extends LoadItemsDetail {
  /** Whose values are wanted; without one, whatever matches the text. */
  filteringProperty?: FilteringProperty;
  filteringOperator?: FilterOperator;
}

interface LoadItemsTarget {
  /** Asked for when the focus comes back. */
  focusFilteringText?: string;
  /** Takes the place of the text that a field asks for. */
  filteringText?: string;
  filteringProperty?: FilteringProperty;
  filteringOperator?: FilterOperator;
}

/** Lets a field of the filter ask the owner for what its text is about. */
export function usePropertyFilterLoadItems(
  onLoadItems: ComponentEventHandler<PropertyFilterLoadDetail> | undefined,
  { focusFilteringText = '', filteringText, filteringProperty, filteringOperator }: LoadItemsTarget = {},
) {
  const hasLeft = useRef(false);
  function load(detail: LoadItemsDetail) {
    hasLeft.current = false;
    emitEvent(onLoadItems, {
      ...detail,
      filteringText: filteringText ?? detail.filteringText,
      filteringProperty,
      filteringOperator,
    });
  }
  return {
    onBlur() {
      hasLeft.current = true;
    },
    onFocus() {
      if (hasLeft.current) load({ firstPage: true, samePage: false, filteringText: focusFilteringText });
    },
    onLoadItems: ({ detail }: ComponentEvent<LoadItemsDetail>) => load(detail),
  };
}
