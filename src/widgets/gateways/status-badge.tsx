/*
 * Draws an icon and a text on one line. The kind sets the icon, its variant, the class and the
 * data-cy of the line; the text is the caller's and also names the icon for a screen reader.
 */
import { clsx } from 'clsx';
import { Icon } from '../kit-facade';
import styles from './gateway-views.module.css';

/**
 * The keys double as the type of the icon prop, so a kind added here is open to callers at once.
 */
const kinds = {
  POSITIVE: { name: 'status-positive', variant: 'success', className: 'status-positive' },
  NEGATIVE: { name: 'status-negative', variant: 'error', className: 'status-negative' },
  PENDING: { name: 'status-pending', variant: 'subtle', className: 'status-inactive' },
  STOPPED: { name: 'status-stopped', variant: 'subtle', className: 'status-inactive' },
} as const;

interface StatusBadgeProps {
  icon: keyof typeof kinds;
  text: string;
  textDataCy?: string;
}

/** Whether a gateway or a sensor is in touch. */
export function StatusBadge({ icon, text, textDataCy }: StatusBadgeProps) {
  const { name, variant, className } = kinds[icon];
  return (
    <span className={clsx(styles.line, className)} data-cy={`device-state-badge-${icon}`}>
      <Icon name={name} variant={variant} alt={text} />
      <span data-cy={textDataCy}>{text}</span>
    </span>
  );
}
