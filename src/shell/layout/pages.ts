import type { ComponentType } from 'react';
import type { routes } from '../../routing/routes';
import { usePageAvailability } from '../access/page-availability';
import { StartPage } from '../pages/start-page';

export type PageKey = keyof typeof routes;

/** What the program's addresses show. */
export const pages: Partial<Record<PageKey, ComponentType>> = {
  assetList: StartPage,
};

/** Tells whether the user is offered a page. Its address works all the same. */
export function useOfferedPages(): (page: PageKey) => boolean {
  const availability = usePageAvailability();
  return (page) => Boolean(pages[page]) && availability[page];
}
