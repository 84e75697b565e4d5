import type { ReactNode } from 'react';
import { type IconName, InternalIcon } from '#src/kit/display/icon/icon';

export interface UtilityIconProps {
  iconName?: IconName;
  iconUrl?: string;
  iconAlt?: string;
  iconSvg?: ReactNode;
  /** Marks the icon with a dot. */
  badge?: boolean;
}

export function hasIcon({ iconName, iconUrl, iconAlt, iconSvg }: UtilityIconProps): boolean {
  return Boolean(iconName || iconUrl || iconAlt || iconSvg);
}

/** The icon of a utility that has one. */
export function UtilityIcon(props: UtilityIconProps) {
  const { iconName, iconUrl, iconAlt, iconSvg, badge } = props;
  if (!hasIcon(props)) return null;
  return <InternalIcon name={iconName} url={iconUrl} alt={iconAlt} svg={iconSvg} badge={badge} />;
}
