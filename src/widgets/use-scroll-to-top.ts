import { useLayoutEffect } from 'react';
import { mainLayoutElementId } from '#src/model/app-config';

/** Shows the page from its top whenever one of the values changes. */
export function useScrollToTop(values: readonly unknown[]): void {
  useLayoutEffect(() => {
    document.getElementById(mainLayoutElementId)?.scrollTo({ top: 0 });
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller says what makes it another page
  }, values);
}
