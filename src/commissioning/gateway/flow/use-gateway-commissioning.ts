/*
 * Ties a commissioning machine to the life of a React component. The machine holds the state
 * outside React; each snapshot it publishes is merged with the user's choices into what the
 * component gets.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { useAppContext } from '#src/context/app-context';
import { useEventCallback } from '#src/shared/use-event-callback';
import { type CommissioningListeners, createCommissioningMachine } from './commissioning-machine';

export type GatewayCommissioning = ReturnType<typeof useGatewayCommissioning>;

/** One session of commissioning, which ends at the latest with its component: what it knows, and the user's choices. */
export function useGatewayCommissioning({
  locationId,
  ...listeners
}: { locationId: string } & CommissioningListeners) {
  const { brandConfig } = useAppContext();
  const showsGatewayLogs = useFeatureFlags().isFeatureFlagEnabled('gwErrorLogs');
  const onCommissioned = useEventCallback(listeners.onCommissioned);
  const onDone = useEventCallback(listeners.onDone);
  // The initializer runs once, so a later change of location, brand or feature flag doesn't reach
  // a running session.
  const [{ start, subscribe, getSnapshot, ...choices }] = useState(() =>
    createCommissioningMachine({ locationId, brandConfig, showsGatewayLogs }, { onCommissioned, onDone }),
  );
  // Both functions come from the machine kept in state, so rerendering doesn't restart it.
  useEffect(() => {
    start();
    return () => void choices.dismiss();
  }, [start, choices.dismiss]);
  return { ...useSyncExternalStore(subscribe, getSnapshot), ...choices };
}
