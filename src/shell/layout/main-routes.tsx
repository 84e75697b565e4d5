import { memo, useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { useCurrentLocation } from '#src/access/use-locations';
import { useIsDashboardUndecided } from '#src/access/use-page-availability';
import { mainLayoutElementId } from '#src/model/app-config';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { HeldLocation, useLocation } from '#src/routing/use-location';
import { LegacyRedirects } from '#src/screens/support/legacy-redirects';
import { useOnDemand } from '#src/shared/use-on-demand';
import { usePageView } from '#src/telemetry/use-page-view';
import { rescueFocus } from '#src/widgets/lost-focus';
import { DownloadFailure, DownloadSign } from '#src/widgets/states/download';
import { type PageKey, pages, useOfferedPages, usePageViewName } from './pages';
import { useMenuDialogName } from './shell-dialogs';

/** The page that the address names. The one before it stays until its code has arrived. */
export const MainRoutes = memo(function MainRoutes() {
  const location = useLocation();
  const key = (Object.keys(pages) as PageKey[]).find((page) => routes[page].match(location.pathname));
  const { value, hasFailed } = useOnDemand(key && pages[key]);
  const pageName = usePageViewName(key);
  // To the monitoring, what the phone's menu has opened is a page like that of the same name.
  usePageView(useMenuDialogName() ?? pageName, Boolean(value));

  const [shown, setShown] = useState({ Page: value, location });
  if (value && (value !== shown.Page || location !== shown.location)) setShown({ Page: value, location });
  const isUnknown = !key && location.pathname !== '/';
  if (isUnknown && shown.Page) setShown({ Page: undefined, location });
  const { Page } = shown;
  // The same element: a page renders again only for what it reads itself.
  const page = useMemo(() => Page && <Page />, [Page]);

  // Read before the next page is drawn, as the one before takes along what has the focus in it or in its header.
  const wasFocused = document.activeElement !== document.body;
  useLayoutEffect(() => {
    if (wasFocused) rescueFocus(document.getElementById(mainLayoutElementId));
  });

  if (isUnknown) return <LegacyRedirects />;
  if (hasFailed) return <DownloadFailure />;
  return (
    <>
      <HeldLocation value={value ? undefined : shown.location}>{page}</HeldLocation>
      {key ? !value && <DownloadSign /> : <ToStartPage />}
    </>
  );
});

function ToStartPage() {
  const isOffered = useOfferedPages();
  const LocationId = useCurrentLocation()?.Id;
  const isUndecided = useIsDashboardUndecided();
  const address =
    isOffered('dashboard') || isUndecided ? routes.dashboard.url() : routes.assetList.url({ LocationId });
  useEffect(() => getHistory().replace(address), [address]);
  return null;
}
