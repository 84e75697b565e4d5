import { useEffect, useState } from 'react';
import { parseAssetId } from '#src/model/identifiers';
import type { PositionRecord } from '#src/model/records';
import type { AssetStateTransition } from '#src/model/wire-records';
import { listAssetStateTransitionsRequest } from '#src/service/requests/assets';

/** The latest changes of a position's state, the newest first. They are read again when the state changes. */
export function useAssetStateTransitions(
  { Id, State }: PositionRecord,
  count: number,
): AssetStateTransition[] {
  const [loaded, setLoaded] = useState<{ Id: string; list: AssetStateTransition[] }>();

  useEffect(() => {
    const paths = parseAssetId(Id);
    if (!paths) return;
    const request = listAssetStateTransitionsRequest({ ...paths, MaxResults: count, Order: 'DESCENDING' });
    request
      .doRequest()
      .then(({ data }) => setLoaded({ Id, list: data.AssetStateTransitionList }))
      // The state is shown all the same, only without its reason.
      .catch(() => {});
    return request.cancel;
  }, [Id, State, count]);

  return loaded?.Id === Id ? loaded.list : [];
}
