/*
 * Requests up to count transitions of a position and keeps the last reply together with the id it
 * belongs to.
 */
import { useState } from 'react';
import { parseAssetId } from '#src/model/identifiers';
import type { PositionRecord } from '#src/model/records';
import type { AssetStateTransition } from '#src/model/wire-records';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useRequest } from '#src/service/hooks/use-request';
import { listAssetStateTransitionsRequest } from '#src/service/requests/assets';

/** The latest changes of a position's state, the newest first. They are read again when the state changes. */
export function useAssetStateTransitions(
  { Id, State }: PositionRecord,
  count: number,
): AssetStateTransition[] {
  const [loaded, setLoaded] = useState<{ Id: string; list: AssetStateTransition[] }>();

  const { doRequest } = useRequest(listAssetStateTransitionsRequest);

  useAutoRefresh(
    async () => {
      // An id that can't be parsed sends no request, and the list stays as it was.
      const paths = parseAssetId(Id);
      if (!paths) return;
      const reply = await doRequest({ ...paths, MaxResults: count, Order: 'DESCENDING' });
      setLoaded({ Id, list: reply.AssetStateTransitionList });
    },
    { autoRefresh: false, restartOn: [Id, State, count] },
  );

  // After a change of position, the old list is withheld until the new reply arrives. After a mere
  // change of state, the former list stays visible meanwhile.
  return loaded?.Id === Id ? loaded.list : [];
}
