import { useEffect, useRef, useState } from 'react';
import { defaultRefreshInterval, highVolumeRefreshInterval } from '#src/model/app-config';
import { useEventCallback } from '#src/shared/use-event-callback';
import { countEndedChanges } from '../changes';
import { isCancel, isTemporaryFailure, retryInterval } from '../request-error';
import type { RequestHandle } from '../request-handle';
import { useAutoRefresh } from './use-auto-refresh';
import { useRequest } from './use-request';

export interface Page {
  NextToken?: string;
}

export interface ListLoaderOptions<Body extends Page, Data extends Page> {
  /** The request builder of the list's operation. */
  api: (body: Body) => RequestHandle<Data>;
  /** Without `NextToken`. Another content is another list. */
  body: Body;
  /** Milliseconds between two reloads of the first page. */
  refreshInterval?: number;
  /** The same for a list of more than one page, whose further pages a reload takes away. */
  refreshIntervalHighVolume?: number;
  /** With false the first page isn't reloaded by itself. */
  autoRefreshActive?: boolean;
  /** Neither loads nor reloads the first page; that is loaded at once when this ends. */
  isDisabled?: boolean;
  /** What `isLoading` is before the first request. */
  defaultIsLoading?: boolean;
  onBeforeInitialRequest?: (isHighVolume: boolean) => void;
  /** Stores the page; there are no data when the request failed. */
  onRequestFinished?: (body: Body, data: Data | undefined, isAutoRefresh: boolean) => void;
  onFetchedAll?: () => void;
  /** Called for a cancelled request, too. */
  onError?: (error: unknown) => void;
}

export interface ListLoader {
  fetchMore: () => void;
  canFetchMore: boolean;
  isLoading: boolean;
  hasMore: boolean;
  /** The first page came with the announcement of more. */
  isHighVolume: boolean;
}

interface ListState {
  isLoading: boolean;
  /** The body, as JSON text, to whose list the members below belong. */
  bodyText?: string;
  nextToken?: string;
  isHighVolume: boolean;
  /** What the last page was asked for with, and when. */
  lastPage?: { token?: string; time: number; changesBefore: number };
}

/** Loads a list page by page for a caller that stores it, and keeps its first page fresh. */
export function useListLoader<Body extends Page, Data extends Page>({
  api,
  body,
  refreshInterval = defaultRefreshInterval,
  refreshIntervalHighVolume = highVolumeRefreshInterval,
  autoRefreshActive = true,
  isDisabled = false,
  defaultIsLoading = false,
  onBeforeInitialRequest,
  onRequestFinished,
  onFetchedAll,
  onError,
}: ListLoaderOptions<Body, Data>): { listLoader: ListLoader; forceReload: () => void } {
  const { doRequest, cancel } = useRequest(api);
  const bodyText = JSON.stringify(body);
  const [forcedReloads, setForcedReloads] = useState(0);

  const [list, setList] = useState<ListState>({ isLoading: defaultIsLoading, isHighVolume: false });
  // What a call must know before the component has rendered again.
  const latestList = useRef(list);
  const change = (changed: Partial<ListState>) => {
    latestList.current = { ...latestList.current, ...changed };
    setList(latestList.current);
  };
  const pagesIn = ({ nextToken, isHighVolume, lastPage, ...state }: ListState) =>
    state.bodyText === bodyText ? { nextToken, isHighVolume, lastPage } : { isHighVolume: false };

  const newestLoad = useRef(0);
  const retryTimer = useRef<number>(undefined);
  useEffect(() => () => window.clearTimeout(retryTimer.current), []);
  const loadPage = useEventCallback(async (NextToken: string | undefined, isAutoRefresh: boolean) => {
    window.clearTimeout(retryTimer.current);
    newestLoad.current += 1;
    const load = newestLoad.current;
    const requestBody = { ...body, NextToken };
    const { isHighVolume, lastPage } = pagesIn(latestList.current);
    const page = { token: NextToken, time: Date.now(), changesBefore: countEndedChanges() };
    // Where a record has gone since, the others have moved up: the next page alone would leave one of them out.
    const isOld =
      lastPage &&
      (lastPage.changesBefore !== page.changesBefore || page.time - lastPage.time > defaultRefreshInterval);
    if (NextToken && isOld) page.token = lastPage.token;
    change({ isLoading: true });
    try {
      const data = await doRequest({ ...body, NextToken: page.token });
      // Records have moved up meanwhile: the list goes on from the page before again.
      if (NextToken && page.changesBefore !== countEndedChanges()) return;
      const nextToken = data.NextToken;
      change({
        bodyText,
        nextToken,
        isHighVolume: isHighVolume || (!NextToken && Boolean(nextToken)),
        lastPage: page,
      });
      onRequestFinished?.(requestBody, data, isAutoRefresh);
      if (!nextToken) onFetchedAll?.();
    } catch (error) {
      onError?.(error);
      if (isCancel(error)) return;
      if (NextToken && isTemporaryFailure(error)) {
        // The list goes on loading. It would pass for a whole one until its next reload, perhaps for an hour.
        newestLoad.current += 1;
        retryTimer.current = window.setTimeout(() => loadPage(NextToken, false), retryInterval);
        return;
      }
      change({ nextToken: undefined });
      onRequestFinished?.(requestBody, undefined, isAutoRefresh);
      // The poll must learn of it, to repeat a first page soon.
      if (!NextToken) throw error;
    } finally {
      // A reload has cancelled the load before it, whose end must not pass for its own.
      if (load === newestLoad.current) change({ isLoading: false });
    }
  });

  useAutoRefresh(
    async (isImmediate) => {
      if (isDisabled) return;
      onBeforeInitialRequest?.(pagesIn(latestList.current).isHighVolume);
      cancel();
      await loadPage(undefined, !isImmediate);
    },
    {
      interval: () =>
        pagesIn(latestList.current).isHighVolume ? refreshIntervalHighVolume : refreshInterval,
      autoRefresh: autoRefreshActive && !isDisabled,
      restartOn: [bodyText, forcedReloads, isDisabled],
    },
  );

  const fetchMore = useEventCallback(() => {
    const { nextToken } = pagesIn(latestList.current);
    if (nextToken && !latestList.current.isLoading) loadPage(nextToken, false);
  });
  const forceReload = useEventCallback(() => setForcedReloads((count) => count + 1));

  const { nextToken, isHighVolume } = pagesIn(list);
  const hasMore = Boolean(nextToken);
  const { isLoading } = list;
  return {
    listLoader: { fetchMore, canFetchMore: hasMore && !isLoading, isLoading, hasMore, isHighVolume },
    forceReload,
  };
}
