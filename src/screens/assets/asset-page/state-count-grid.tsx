/*
 * Draws a small grid of counts by kind of attention, or nothing if all are zero.
 */
import { useTranslation } from 'react-i18next';
import styles from './asset-page.module.css';

/**
 * `as const` keeps the kinds as literals, from which the props are typed, so a new row here
 * obliges callers to supply its count.
 */
const columns = [
  { kind: 'ALARM', labelKey: 'common.alarm', color: 'var(--kelvraui-color-text-error)' },
  { kind: 'WARNING', labelKey: 'common.warning', color: 'var(--kelvraui-color-text-warning)' },
  { kind: 'OFFLINE', labelKey: 'common.offline', color: 'var(--kelvraui-color-text-body)' },
  { kind: 'NEEDS_MAINTENANCE', labelKey: 'common.maintenance', color: 'var(--kelvraui-color-text-info)' },
] as const;

/** How many positions need which kind of attention; nothing when none needs any. */
export function StateCountGrid(counts: Record<(typeof columns)[number]['kind'], number>) {
  const { t } = useTranslation();
  // One count above zero brings up the whole grid. With a single alarm, only that entry is
  // coloured and bold, and the others show a plain 0.
  if (columns.every(({ kind }) => counts[kind] === 0)) return null;
  return (
    <dl className={styles.counts} data-cy="state-counts">
      {columns.map(({ kind, labelKey, color }) => (
        <div key={kind} style={counts[kind] > 0 ? { color, fontWeight: 'bold' } : undefined}>
          <dt>{t(labelKey)}</dt>
          <dd>{counts[kind]}</dd>
        </div>
      ))}
    </dl>
  );
}
