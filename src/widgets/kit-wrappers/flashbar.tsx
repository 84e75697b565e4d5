import { clsx } from 'clsx';
import { type FlashbarProps, Flashbar as KitFlashbar } from '#src/kit/display/messages/flashbar/flashbar';
import styles from './flashbar.module.css';

interface PlacedFlashbarProps extends FlashbarProps {
  /** "top" stands in the flow of the page, "bottom" keeps to the window. */
  position?: 'top' | 'bottom';
}

export function Flashbar({ position = 'top', className, ...props }: PlacedFlashbarProps) {
  return <KitFlashbar {...props} className={clsx(className, position === 'bottom' && styles.bottom)} />;
}
