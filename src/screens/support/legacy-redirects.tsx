/*
 * Sends an old address on to its present one, or shows the not-found state where there is none.
 * The path is translated during render, and the effect then replaces the address.
 */
import { useEffect } from 'react';
import { getHistory } from '#src/routing/hash-history';
import { useLocation } from '#src/routing/use-location';
import { selectIsBusy } from '#src/store/selectors';
import { useAppSelector } from '#src/store/store';
import { NotFound } from '#src/widgets/states/not-found';
import { currentAddressOf } from './legacy-addresses';

/** Takes every address that no page answers to. */
export function LegacyRedirects() {
  const { pathname, hash } = useLocation();
  const isBusy = useAppSelector(selectIsBusy);
  const address = currentAddressOf(pathname);
  useEffect(() => {
    // Replacing leaves no history entry for the old address, so going back does not land on it and
    // redirect again.
    if (address) getHistory().replace(address + hash);
  }, [address, hash]);
  // The key gives each unknown path a fresh `NotFound`, with no state left from the path before.
  return !address && !isBusy && <NotFound key={pathname} />;
}
