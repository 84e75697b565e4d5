import { useEffect } from 'react';
import { autoRefreshControl } from './auto-refresh-control';

/** Nothing polls while the caller is on screen. What it must load itself, it asks for before this hook. */
export function useRefreshSuspension(): void {
  useEffect(() => {
    autoRefreshControl.isAutoRefreshSuspended = true;
    return () => {
      autoRefreshControl.isAutoRefreshSuspended = false;
    };
  }, []);
}
