/** A deployment stage of the service; "mock" holds only demonstration projects. */
export type Stage = 'beta' | 'gamma' | 'prod' | 'dev' | 'mock';

/** The roles that a user can hold at a location, by the names the service knows them by. */
export const AccessRoleName = {
  ADMIN: 'reliability-manager',
  TECHNICIAN: 'maintenance-technician',
  VIEWER: 'viewer',
} as const;
export type AccessRoleName = (typeof AccessRoleName)[keyof typeof AccessRoleName];

export type ConnectivityState = 'ONLINE' | 'OFFLINE';

export const notificationTypes = ['UNKNOWN', 'WARNING', 'ALARM', 'OFFLINE'] as const;
export type NotificationType = (typeof notificationTypes)[number];

/** The kinds of machine or machine part, in the order in which selectors offer them. */
export const componentTypes = ['BEARING', 'COMPRESSOR', 'FAN', 'GEARBOX', 'MOTOR', 'PUMP', 'OTHER'] as const;
export type ComponentType = (typeof componentTypes)[number];

const componentTypeLabelKeys: Record<ComponentType, string> = {
  BEARING: 'asset.component_types.bearing',
  COMPRESSOR: 'asset.component_types.compressor',
  FAN: 'asset.component_types.fan',
  GEARBOX: 'asset.component_types.gearbox',
  MOTOR: 'asset.component_types.motor',
  PUMP: 'asset.component_types.pump',
  OTHER: 'asset.component_types.other',
};

export function componentTypeLabelKey(type: string | undefined): string {
  const known = componentTypes.find((componentType) => componentType === type);
  if (known) return componentTypeLabelKeys[known];
  return !type || type === 'position' ? componentTypeLabelKeys.OTHER : 'common.unknown';
}
