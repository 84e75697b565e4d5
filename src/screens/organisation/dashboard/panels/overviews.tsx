import { memo, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { stateColors } from '#src/widgets/asset-state/state-colors';
import { ColumnLayout, Spinner } from '#src/widgets/kit-facade';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { toDashboardDate, toDashboardDateTime } from '../dashboard-dates';
import type {
  LocationOverview,
  Scope,
  TransitionsOverview,
  WidgetProps,
  WidgetStatus,
} from '../data/dashboard-data';
import { ColorSquare } from './color-square';
import { DashboardError } from './panel-states';
import styles from './panels.module.css';

export const ResourcesOverview = memo(function ResourcesOverview({
  status,
  data,
  updateTimestamp,
  scope,
}: WidgetProps<LocationOverview> & { scope: Scope }) {
  const { t } = useTranslation();
  const texts = 'dashboard.components.resources_overview';
  return (
    <OverviewTiles
      title={<span data-cy="resources-overview-title">{t(`${texts}.title_${scope}`)}</span>}
      subtitle={
        <span data-cy="resources-overview-subtitle">
          {t('dashboard.last_updated_at', { time: toDashboardDateTime(updateTimestamp) })}
        </span>
      }
      items={(['locations', 'assets', 'gateways', 'users'] as const).map((key) => ({
        title: t(`${texts}.${key}`),
        value: data?.[key],
      }))}
      status={status}
    />
  );
});

const stateTiles = [
  ['alarms', stateColors.ALARM],
  ['warnings', stateColors.WARNING],
  ['maintenance', stateColors.NEEDS_MAINTENANCE],
  ['healthy', stateColors.HEALTHY],
] as const;

export const AssetStateOverview = memo(function AssetStateOverview({
  status,
  data,
  updateTimestamp,
}: WidgetProps<LocationOverview>) {
  const { t } = useTranslation();
  const texts = 'dashboard.components.asset_state_overview';
  return (
    <OverviewTiles
      title={<span data-cy="asset_state_overview_title">{t(`${texts}.title`)}</span>}
      subtitle={t('dashboard.last_updated_at', { time: toDashboardDateTime(updateTimestamp) })}
      items={stateTiles.map(([key, color]) => ({ title: t(`${texts}.${key}`), value: data?.[key], color }))}
      status={status}
    />
  );
});

/** Each in the colour of the state that it leads into. */
const transitionTiles = [
  ['alarms', stateColors.ALARM],
  ['warnings', stateColors.WARNING],
  ['acknowledged', stateColors.NEEDS_MAINTENANCE],
  ['resolutions', stateColors.HEALTHY],
] as const;

export const AssetStateTransitionsOverview = memo(function AssetStateTransitionsOverview({
  status,
  data,
  updateTimestamp,
  scope,
}: WidgetProps<TransitionsOverview> & { scope: Scope }) {
  const { t } = useTranslation();
  const texts = 'dashboard.components.asset_state_transitions_overview';
  return (
    <OverviewTiles
      title={t(`${texts}.title`)}
      subtitle={
        <span data-cy="transitions-overview-subtitle">
          {t(`${texts}.subtitle_${scope}`, { date: toDashboardDate(updateTimestamp) })}
        </span>
      }
      items={transitionTiles.map(([key, color]) => ({
        title: t(`${texts}.${key}`),
        value: data?.[key],
        color,
      }))}
      status={status}
    />
  );
});

interface OverviewTilesProps {
  title: ReactNode;
  subtitle: ReactNode;
  items: ReadonlyArray<{ title: string; value: number | undefined; color?: string }>;
  status: WidgetStatus;
}

/** A row of numbers, large enough to be read across a room. */
function OverviewTiles({ title, subtitle, items, status }: OverviewTilesProps) {
  return (
    <ContentPanel title={title} description={subtitle} noMargin>
      {status === 'ERROR' ? (
        <DashboardError />
      ) : (
        <ColumnLayout variant="text-grid" columns={items.length} minColumnWidth={160}>
          {items.map(({ title, value, color }) => (
            <div key={title} className={styles.tile}>
              <div className={styles.labelled}>
                {color && <ColorSquare color={color} />}
                {title}
              </div>
              <div className={styles.figure}>
                {status === 'LOADING' ? (
                  <Spinner size="big" />
                ) : (
                  <span data-cy={`overview-value-${title}`}>{value || '-'}</span>
                )}
              </div>
            </div>
          ))}
        </ColumnLayout>
      )}
    </ContentPanel>
  );
}
