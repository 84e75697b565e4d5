import { useEffect, useRef, useState } from 'react';
import { buildSettings } from '#src/model/build-settings';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useVisibilityState } from '#src/shared/use-visibility-state';
import { doubts } from '../changes';
import { isTemporaryFailure, retryInterval } from '../request-error';
import { suspension } from './auto-refresh-control';

interface AutoRefreshOptions {
  /** Milliseconds; read when a timer starts. */
  interval?: number | (() => number);
  /** With false only the immediate calls are made, and repeated where they met poor reception. */
  autoRefresh?: boolean;
  /** A change of one of these values calls at once and starts the timer anew. */
  restartOn?: readonly unknown[];
  /** Lets the timer's calls, not the immediate ones, go on while polling is suspended. */
  ignoreSuspension?: boolean;
}

/**
 * Calls a function at once and then periodically, but only while the page is visible and polling isn't
 * suspended. The function learns whether the call is an immediate one. Returns whether such a call runs, which
 * is also so until the first one has ended. The timer's calls don't count: they would render every caller twice.
 *
 * A call that rejects for poor reception is soon repeated, however long the period is. While nobody knows
 * whether a change was made, it calls at once, and so it does after a suspension that has held back such a call.
 */
export function useAutoRefresh(
  refresh: (isImmediate: boolean) => unknown,
  {
    interval = 10_000,
    autoRefresh = true,
    restartOn = [],
    ignoreSuspension = false,
  }: AutoRefreshOptions = {},
): boolean {
  const [isRefreshing, setIsRefreshing] = useState(true);
  const visibility = useVisibilityState();
  const doubt = doubts.useValue();
  const isSuspended = suspension.useValue();
  const isHeldBack = useRef(false);
  const [isRetryDue, setRetryDue] = useState(false);

  const callRefresh = useEventCallback(async (isImmediate: boolean) => {
    const isStopped = suspension.get() && (isImmediate || !ignoreSuspension);
    if (isImmediate) isHeldBack.current = isStopped;
    if (isStopped || !(autoRefresh || isImmediate || isRetryDue)) return;
    if (isImmediate) setIsRefreshing(true);
    try {
      if (isRetryDue) setRetryDue(false);
      await refresh(isImmediate);
    } catch (error) {
      if (isTemporaryFailure(error)) setRetryDue(true);
      // The message alone: what failed may hold data of the service.
      if (isImmediate) console.debug('Failed to refresh', String(error));
    } finally {
      if (isImmediate) setIsRefreshing(false);
    }
  });
  const readInterval = useEventCallback(() => (typeof interval === 'function' ? interval() : interval));

  // biome-ignore lint/correctness/useExhaustiveDependencies: the caller says what starts it anew
  useEffect(() => {
    if (visibility !== 'visible') return;
    let timer: number | undefined;
    let hasEnded = false;
    callRefresh(true).then(() => {
      if (hasEnded || buildSettings.isAutoRefreshDisabled) return;
      timer = window.setInterval(() => callRefresh(false), readInterval());
    });
    return () => {
      hasEnded = true;
      window.clearInterval(timer);
    };
  }, [visibility, doubt, ...restartOn]);

  useEffect(() => {
    if (isHeldBack.current && !isSuspended && visibility === 'visible') void callRefresh(true);
  }, [isSuspended, visibility, callRefresh]);

  useEffect(() => {
    if (!isRetryDue || visibility !== 'visible' || buildSettings.isAutoRefreshDisabled) return;
    const timer = window.setInterval(() => callRefresh(false), retryInterval);
    return () => window.clearInterval(timer);
  }, [isRetryDue, visibility, callRefresh]);

  return isRefreshing;
}
