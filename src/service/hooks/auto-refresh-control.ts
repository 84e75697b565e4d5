import { createSharedState } from '#src/shared/shared-state';

export const suspension = createSharedState(false);

/**
 * Set while a dialog is open that fresh data would disturb: nothing polls then. Who sets it must clear it.
 */
export const autoRefreshControl = {
  get isAutoRefreshSuspended() {
    return suspension.get();
  },
  set isAutoRefreshSuspended(isSuspended: boolean) {
    suspension.set(isSuspended);
  },
};
