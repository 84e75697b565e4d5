import { useEffect } from 'react';
import { useCurrentLocation } from '../../access/use-locations';
import { getHistory } from '../../routing/hash-history';
import { routes } from '../../routing/routes';
import { useLocation } from '../../routing/use-location';
import { useOnDemand } from '../../shared/use-on-demand';
import { type PageKey, pages, useOfferedPages } from './pages';

/** The page that the address names. */
export function MainRoutes() {
  const { pathname } = useLocation();
  const key = (Object.keys(pages) as PageKey[]).find((page) => routes[page].match(pathname));
  const Page = useOnDemand(key && pages[key]);
  return key ? Page && <Page /> : <ToStartPage />;
}

/** Where nothing else is, the program begins. */
function ToStartPage() {
  const isOffered = useOfferedPages();
  const LocationId = useCurrentLocation()?.Id;
  const address = isOffered('dashboard') ? routes.dashboard.url() : routes.assetList.url({ LocationId });
  useEffect(() => getHistory().replace(address), [address]);
  return null;
}
