/*
 * Draws three panels of large figures: resources, assets by state, and transitions between states.
 * Each panel joins a constant table of keys and texts with the figures of its report and hands the
 * finished tiles to one shared component. That component alone chooses between error, spinner and
 * number, so the panels can pass on values that are still undefined. Where a panel has a scope,
 * the scope picks its wording.
 */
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

/**
 * Indexed by scope, as are the subtitles of the transitions below, so a further scope needs a text
 * in both.
 */
const resourceTitles = {
  project: 'dashboard.components.resources_overview.title_project',
  location: 'dashboard.components.resources_overview.title_location',
};

/**
 * The order here is the order on screen. With as const the first entry of each pair stays a
 * literal type, so the compiler checks it as a key of the report when a panel reads data?.[key].
 */
const resourceTiles = [
  ['locations', 'dashboard.components.resources_overview.locations'],
  ['assets', 'dashboard.components.resources_overview.assets'],
  ['gateways', 'dashboard.components.resources_overview.gateways'],
  ['users', 'dashboard.components.resources_overview.users'],
] as const;

/**
 * Gives its tiles no colour, so they are drawn without a square.
 */
export const ResourcesOverview = memo(function ResourcesOverview({
  status,
  data,
  updateTimestamp,
  scope,
}: WidgetProps<LocationOverview> & { scope: Scope }) {
  const { t } = useTranslation();
  return (
    <OverviewTiles
      title={<span data-cy="resources-overview-title">{t(resourceTitles[scope])}</span>}
      subtitle={
        <span data-cy="resources-overview-subtitle">
          {t('dashboard.last_updated_at', { time: toDashboardDateTime(updateTimestamp) })}
        </span>
      }
      items={resourceTiles.map(([key, title]) => ({ title: t(title), value: data?.[key] }))}
      status={status}
    />
  );
});

/**
 * These figures are read from the same kind of report as the resource tiles, a LocationOverview,
 * under other keys. A third entry adds the colour of the state.
 */
const stateTiles = [
  ['alarms', 'dashboard.components.asset_state_overview.alarms', stateColors.ALARM],
  ['warnings', 'dashboard.components.asset_state_overview.warnings', stateColors.WARNING],
  ['maintenance', 'dashboard.components.asset_state_overview.maintenance', stateColors.NEEDS_MAINTENANCE],
  ['healthy', 'dashboard.components.asset_state_overview.healthy', stateColors.HEALTHY],
] as const;

export const AssetStateOverview = memo(function AssetStateOverview({
  status,
  data,
  updateTimestamp,
}: WidgetProps<LocationOverview>) {
  const { t } = useTranslation();
  return (
    <OverviewTiles
      title={
        <span data-cy="asset_state_overview_title">
          {t('dashboard.components.asset_state_overview.title')}
        </span>
      }
      subtitle={t('dashboard.last_updated_at', { time: toDashboardDateTime(updateTimestamp) })}
      items={stateTiles.map(([key, title, color]) => ({ title: t(title), value: data?.[key], color }))}
      status={status}
    />
  );
});

/**
 * Filled in with a date from toDashboardDate, where the other two panels use toDashboardDateTime.
 */
const transitionSubtitles = {
  project: 'dashboard.components.asset_state_transitions_overview.subtitle_project',
  location: 'dashboard.components.asset_state_transitions_overview.subtitle_location',
};

/** Each in the colour of the state that it leads into. */
const transitionTiles = [
  ['alarms', 'dashboard.components.asset_state_transitions_overview.alarms', stateColors.ALARM],
  ['warnings', 'dashboard.components.asset_state_transitions_overview.warnings', stateColors.WARNING],
  [
    'acknowledged',
    'dashboard.components.asset_state_transitions_overview.acknowledged',
    stateColors.NEEDS_MAINTENANCE,
  ],
  ['resolutions', 'dashboard.components.asset_state_transitions_overview.resolutions', stateColors.HEALTHY],
] as const;

export const AssetStateTransitionsOverview = memo(function AssetStateTransitionsOverview({
  status,
  data,
  updateTimestamp,
  scope,
}: WidgetProps<TransitionsOverview> & { scope: Scope }) {
  const { t } = useTranslation();
  return (
    <OverviewTiles
      title={t('dashboard.components.asset_state_transitions_overview.title')}
      subtitle={
        <span data-cy="transitions-overview-subtitle">
          {t(transitionSubtitles[scope], { date: toDashboardDate(updateTimestamp) })}
        </span>
      }
      items={transitionTiles.map(([key, title, color]) => ({
        title: t(title),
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
  /**
   * The value is undefined as long as the panel has no report. Titles have to differ within one
   * panel, because they serve as React keys and as part of data-cy.
   */
  items: ReadonlyArray<{ title: string; value: number | undefined; color?: string }>;
  status: WidgetStatus;
}

/** A row of numbers, large enough to be read across a room. */
function OverviewTiles({ title, subtitle, items, status }: OverviewTilesProps) {
  // An error replaces the whole row, while loading keeps the titles in place and puts a spinner
  // where each number will be. Otherwise a value of 12 is shown as 12, and both 0 and undefined
  // become a dash. The number of columns follows the number of items, so a tile added to one of
  // the tables above needs no change here. As data-cy contains the translated title, it changes
  // with the language.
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
