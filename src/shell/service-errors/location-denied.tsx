import { useEffect, useState } from 'react';
import { useCurrentLocation } from '#src/access/use-locations';
import { toLocationId } from '#src/model/identifiers';
import { listSitesRequest } from '#src/service/requests/locations';
import { clearApiErrors } from '#src/store/slices/api-errors';
import { useAppDispatch } from '#src/store/store';
import { AccessDeniedModal } from './access-denied-modal';

/** Who has lost one location may have others: a fresh list tells which are open, and leads to one of them. */
export function LocationDenied({ sitePath }: { sitePath: string }) {
  const dispatch = useAppDispatch();
  const isStillThere = useCurrentLocation()?.Id === toLocationId(sitePath);
  const [isListed, setListed] = useState(false);
  useEffect(() => {
    const locations = listSitesRequest({ Recursive: true });
    const end = () => setListed(true);
    locations.doRequest().then(end, end);
    return locations.cancel;
  }, []);
  useEffect(() => {
    // The end of the error is the end of this component, and would cancel the list.
    if (isListed && !isStillThere) dispatch(clearApiErrors());
  }, [isListed, isStillThere, dispatch]);
  return isStillThere && isListed && <AccessDeniedModal />;
}
