import { useRef } from 'react';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import type { DropdownStatusType } from '../options/use-dropdown-status';

export interface LoadItemsDetail {
  filteringText: string;
  /** The options so far are to be replaced. */
  firstPage: boolean;
  /** The page that failed is to be tried again. */
  samePage: boolean;
}

export interface LoadItemsOptions {
  onLoadItems?: ComponentEventHandler<LoadItemsDetail>;
  options?: readonly unknown[];
  statusType?: DropdownStatusType;
}

/** Asks the owner of a list for options: the first page of a text once, the next page, or the failed one. */
export function useLoadItems({ onLoadItems, options = [], statusType }: LoadItemsOptions) {
  const lastText = useRef<string>(undefined);
  const send = (firstPage: boolean, samePage: boolean) =>
    emitEvent(onLoadItems, { filteringText: lastText.current ?? '', firstPage, samePage });

  return {
    fireLoadItems(text: string) {
      if (text === lastText.current) return;
      lastText.current = text;
      send(true, false);
    },
    handleLoadMore() {
      if (statusType === 'pending') send(options.length === 0, false);
    },
    handleRecoveryClick: () => send(false, true),
  };
}
