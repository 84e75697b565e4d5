import { clsx } from 'clsx';
import { type IconProps, Icon as KitIcon } from '#src/kit/display/icon/icon';
import styles from './icon.module.css';

/** The kit's icon, whose medium size comes out half as large again as its normal one. */
export function Icon({ size, className, ...props }: IconProps) {
  if (size !== 'medium') return <KitIcon {...props} size={size} className={className} />;
  return <KitIcon {...props} size="normal" className={clsx(className, styles.medium)} />;
}
