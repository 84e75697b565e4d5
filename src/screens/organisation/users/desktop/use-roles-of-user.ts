import { useState } from 'react';
import { toAccessAssociationRecord } from '#src/model/record-converters';
import type { UserRecord } from '#src/model/records';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useRequest } from '#src/service/hooks/use-request';
import { listAssociationsRequest } from '#src/service/requests/users';
import { useEventCallback } from '#src/shared/use-event-callback';
import { replaceUser } from '#src/store/slices/users';
import { useAppDispatch } from '#src/store/store';

export type RolesOfUser = ReturnType<typeof useRolesOfUser>;

/** Brings all that a user holds in the project into the store, where a list may have left a part of it or old roles. */
export function useRolesOfUser({ Id: userId, Name: UserName }: UserRecord) {
  const dispatch = useAppDispatch();
  const { data, status, doRequest, cancel } = useRequest(listAssociationsRequest);
  const [readings, setReadings] = useState(0);
  const read = useEventCallback(async () => {
    const { AccessAssociationList } = await doRequest({ UserName });
    const accessAssociations = AccessAssociationList.map(toAccessAssociationRecord);
    dispatch(replaceUser({ userId, accessAssociations }));
  });
  useAutoRefresh(read, { autoRefresh: false, restartOn: [readings] });
  return {
    /** Undefined until the service has told all of them. */
    held: data?.AccessAssociationList,
    hasFailed: !data && status === 'ERROR',
    read,
    /** Goes on through poor reception. */
    readAgain: () => setReadings((count) => count + 1),
    cancel,
  };
}
