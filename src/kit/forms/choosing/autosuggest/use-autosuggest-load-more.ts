import { type LoadItemsOptions, useLoadItems } from '../navigation/use-load-items';

/** When an autosuggest asks for options. Its first page comes with the focus, never by scrolling. */
export function useAutosuggestLoadMore(list: LoadItemsOptions) {
  const { fireLoadItems, handleLoadMore, handleRecoveryClick } = useLoadItems(list);
  return {
    fireLoadMoreOnInputFocus: () => fireLoadItems(''),
    fireLoadMoreOnInputChange: fireLoadItems,
    fireLoadMoreOnRecoveryClick: handleRecoveryClick,
    fireLoadMoreOnScroll() {
      if (list.options?.length) handleLoadMore();
    },
  };
}
