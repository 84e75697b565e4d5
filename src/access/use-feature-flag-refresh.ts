import { useEffect, useRef } from 'react';
import { featureFlagRefreshRoutes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { ignoreFailure } from '#src/service/ignore-failure';
import { isCancel } from '#src/service/request-error';
import { listFeatureFlagsRequest } from '#src/service/requests/project';
import { useEventCallback } from '#src/shared/use-event-callback';
import { addFlags } from '#src/store/slices/feature-flags';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { sendDebugEntry } from '#src/telemetry/log/send-app-log-entry';
import { useFeatureFlags } from './use-feature-flags';

const featureFlagRefreshInterval = 600_000;

/** Keeps the flags of the signed-in account fresh, but asks for them only on the pages that they matter most to. */
export function useFeatureFlagRefresh() {
  const { pathname, hash } = useLocation();
  const { areFeatureFlagsKnown } = useFeatureFlags();
  // Other pages and open dialogs are spared a change of flags, but the first ones can't wait.
  const mayAsk =
    !areFeatureFlagsKnown || (!hash && featureFlagRefreshRoutes.some((route) => route.match(pathname)));
  const { kelvraAccountId, projectName } = useAppSelector(({ userConfig }) => userConfig);
  const dispatch = useAppDispatch();
  const isDeferred = useRef(false);

  const refresh = useEventCallback(async () => {
    isDeferred.current = !mayAsk;
    if (!mayAsk || !kelvraAccountId || !projectName) return;
    try {
      const body = { ProjectId: projectName };
      await listFeatureFlagsRequest({ body, accountId: kelvraAccountId }).doRequest();
    } catch (error) {
      console.error('Failed to load the feature flags:', String(error));
      // Who waits for the first flags goes on without.
      if (!isCancel(error)) dispatch(addFlags({ accountId: kelvraAccountId, featureFlags: [] }));
      throw error;
    }
  });
  useAutoRefresh(refresh, { interval: featureFlagRefreshInterval, ignoreSuspension: true });
  useEffect(() => {
    if (mayAsk && isDeferred.current) refresh().catch(ignoreFailure);
  }, [mayAsk, refresh]);

  useHeartbeat();
}

/** Shows those who roll out a feature that a flag arrives on the devices. */
function useHeartbeat() {
  const { isFeatureFlagEnabled } = useFeatureFlags();
  const hasHeartbeat = isFeatureFlagEnabled('heartbeat');
  const isGlobalFlagOn = isFeatureFlagEnabled('fesTestGlobal');
  useEffect(() => {
    if (!hasHeartbeat) return;
    sendDebugEntry('FEATURE_FLAGS', {
      reason: isGlobalFlagOn ? 'GLOBAL_FLAG_ENABLED' : 'GLOBAL_FLAG_DISABLED',
    });
  }, [hasHeartbeat, isGlobalFlagOn]);
}
