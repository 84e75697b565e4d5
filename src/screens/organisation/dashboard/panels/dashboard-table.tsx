import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { Link } from '#src/widgets/kit-facade';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { AppTable } from '#src/widgets/tables/app-table';
import type { AppColumnDefinition } from '#src/widgets/tables/responsive-table';
import { toDashboardDateTime } from '../dashboard-dates';
import type { WidgetProps } from '../data/dashboard-data';
import { ColorSquare } from './color-square';
import { DashboardEmpty, DashboardError } from './panel-states';
import styles from './panels.module.css';

export interface DashboardColumn<Item> extends AppColumnDefinition<Item> {
  /** The colour of the state that the column counts. */
  color?: string;
}

/** What each of the four tables gets. */
export interface TableWidgetProps<Item> extends WidgetProps<Item[]> {
  /** The location that the dashboard shows. */
  LocationId: string;
}

interface DashboardTableProps<Item> extends WidgetProps<Item[]> {
  title: string;
  columnDefinitions: readonly DashboardColumn<Item>[];
  footerLink: { text: string; link: string };
  dataCy: string;
}

const noItems: never[] = [];

/** A short list of what needs attention, and the way to the whole. */
export function DashboardTable<Item>({
  title,
  columnDefinitions,
  data = noItems,
  status,
  updateTimestamp,
  footerLink,
  dataCy,
}: DashboardTableProps<Item>) {
  const { t } = useTranslation();
  const columns = useMemo(() => columnDefinitions.map(withPlaceholders), [columnDefinitions]);
  const isLoading = status === 'LOADING';

  return (
    <ContentPanel
      title={title}
      description={t('dashboard.last_updated_at', { time: toDashboardDateTime(updateTimestamp) })}
      footer={
        <div className={styles.footer}>
          <Link href={`#${footerLink.link}`}>{footerLink.text}</Link>
        </div>
      }
      noContentGutter
      stretchContent
      noMargin
      data-cy={dataCy}
    >
      {status === 'ERROR' && <DashboardError />}
      {status === 'SUCCESS' && data.length === 0 && <DashboardEmpty />}
      {(isLoading || data.length > 0) && (
        <AppTable
          variant="borderless"
          columnDefinitions={columns}
          items={data}
          loading={isLoading}
          loadingText={t('common.loading')}
          ariaLabels={{ tableLabel: title }}
          enableKeyboardNavigation
        />
      )}
    </ContentPanel>
  );
}

/** Nothing and zero are a dash, so that the eye goes to what there is. */
function withPlaceholders<Item>({
  color,
  cell,
  ...column
}: DashboardColumn<Item>): AppColumnDefinition<Item> {
  return {
    ...column,
    cell(item) {
      const content = cell(item);
      if (!content || content === '0') return '-';
      // The colour stands beside the number: yellow digits can't be read on white.
      return color ? (
        <b className={styles.labelled}>
          <ColorSquare color={color} />
          {content}
        </b>
      ) : (
        content
      );
    },
  };
}
