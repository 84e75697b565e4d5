import { useAppSelector } from './store';

/** Whether the phone layout is in use. */
export function useIsMobile(): boolean {
  return useAppSelector(({ view }) => Boolean(view.mobile));
}
