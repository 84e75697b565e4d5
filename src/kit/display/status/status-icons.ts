import type { IconName } from '../icon/icon';

/** The icon of each state that a component tells of. While something loads, a spinner takes its place. */
export const STATUS_ICONS = {
  error: 'status-negative',
  warning: 'status-warning',
  success: 'status-positive',
  info: 'status-info',
  stopped: 'status-stopped',
  pending: 'status-pending',
  'in-progress': 'status-in-progress',
} as const satisfies Record<string, IconName>;
