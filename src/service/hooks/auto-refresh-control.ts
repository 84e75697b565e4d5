/**
 * Set while a dialog is open that fresh data would disturb: nothing polls then. Who sets it must clear it.
 */
export const autoRefreshControl = { isAutoRefreshSuspended: false };
