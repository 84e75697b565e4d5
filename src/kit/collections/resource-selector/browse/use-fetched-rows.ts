import { useEffect, useRef, useState } from 'react';
import { makeCancellablePromise } from '#src/kit/core/events/cancellable-promise';
import { useEventCallback } from '#src/shared/use-event-callback';

const NONE: readonly never[] = [];

/** Asks for the rows once, and again when told to. After a failure the last ones stay. */
export function useFetchedRows<Row>(fetchData: () => Promise<readonly Row[]>) {
  const [rows, setRows] = useState<readonly Row[]>(NONE);
  const [loading, setLoading] = useState(true);
  const [lastUpdated, setLastUpdated] = useState<Date>();
  const cancelLast = useRef(() => {});

  /** Resolves to whether it has brought the rows. */
  const load = useEventCallback(async () => {
    cancelLast.current();
    const request = makeCancellablePromise(fetchData());
    cancelLast.current = request.cancel;
    setLoading(true);
    // Whoever fetches the rows also explains why that failed.
    const answer = await request.promise.catch(() => undefined);
    if (request.isCancelled()) return false;
    if (answer) setRows(answer);
    setLoading(false);
    return answer !== undefined;
  });
  useEffect(() => {
    load();
    return () => cancelLast.current();
  }, [load]);

  return {
    rows,
    loading,
    /** When the rows that the user has last asked for arrived. */
    lastUpdated,
    reloadData: async () => {
      if (await load()) setLastUpdated(new Date());
    },
  };
}
