/*
 * Turns a report's counts by code into a pie, with the subject choosing the title and the way
 * codes are named. The outer component makes titled shares out of the counts; the inner one turns
 * them into slices, keeps the filter and words the percentages. Slices are what is drawn and
 * filtered, but a percentage is measured against the shares.
 */
import { memo, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { actionTakenLabelKeys, failureCauseLabelKeys, failureModeLabelKeys } from '#src/model/closure-codes';
import { componentTypeLabelKey } from '#src/model/enumerations';
import type { Counts } from '#src/model/wire-records';
import { PieChart } from '#src/widgets/kit-facade';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import type { WidgetData, WidgetStatus } from '../data/dashboard-data';
import { type Share, sumOfShares, toPieSlices } from '../data/pie-slices';
import { useChartStatusProps } from './panel-states';

/**
 * Kept outside the component so that each toLabelKey stays the same function between renders. Made
 * anew inside, it would rebuild the shares, and with them the slices, on every render.
 */
const subjects = {
  failureMode: {
    title: 'dashboard.components.failure_mode_chart.title',
    toLabelKey: (code: string) => failureModeLabelKeys[code],
  },
  failureCause: {
    title: 'dashboard.components.failure_cause_chart.title',
    toLabelKey: (code: string) => failureCauseLabelKeys[code],
  },
  actionTaken: {
    title: 'dashboard.components.action_taken.title',
    toLabelKey: (code: string) => actionTakenLabelKeys[code],
  },
  alarmsByAssetType: {
    title: 'dashboard.components.alarms_by_asset_type.title',
    toLabelKey: componentTypeLabelKey,
  },
};

/** One of the report's counts by code, as a pie. */
export const SummaryChart = memo(function SummaryChart({
  subject,
  status,
  data,
}: WidgetData<Counts> & { subject: keyof typeof subjects }) {
  const { t } = useTranslation();
  const { title, toLabelKey } = subjects[subject];
  const shares = useMemo(
    () =>
      Object.entries(data ?? {}).map(([code, value = 0]) => {
        // A code without a label is shown as it is, so its count still appears in the pie. A code
        // whose value is undefined counts as 0.
        const labelKey = toLabelKey(code);
        return { title: labelKey ? t(labelKey) : code, value };
      }),
    [data, toLabelKey, t],
  );
  return <DashboardPieChart title={t(title)} data={shares} status={status} />;
});

function DashboardPieChart({
  title,
  data,
  status,
}: {
  title: string;
  data: readonly Share[];
  status: WidgetStatus;
}) {
  const { t } = useTranslation();
  const statusProps = useChartStatusProps(status);
  // By title: the next report brings new slices, which the chart wouldn't know as the ones that were chosen.
  const [hiddenTitles, setHiddenTitles] = useState<readonly string[]>([]);
  // A slice can carry the shares that it combines as detailedValue; the popover then lists those
  // one by one instead of the slice itself.
  const slices = useMemo(() => toPieSlices(data, t('dashboard.components.common.other_combined')), [data, t]);

  // Measured against all shares, so hiding a slice leaves the other percentages as they are. With
  // shares of 1, 2 and 5 the sum is 8, and they read 13, 25 and 63 percent: each is rounded by
  // itself, so the total can miss 100.
  const describe = ({ value }: Share) =>
    t('dashboard.components.common.segment_description', {
      count: value,
      percentage: Math.round((100 * value) / sumOfShares(data)),
    });

  // The state holds what is hidden, so a slice with a new title is visible at once. Each filter
  // change rewrites the list from the current slices, and a hidden title that is no longer among
  // them is forgotten.
  return (
    <ContentPanel title={title} noMargin fillHeight data-cy={`${title}-chart`}>
      <div>
        <PieChart
          {...statusProps}
          data={slices}
          visibleSegments={slices.filter((slice) => !hiddenTitles.includes(slice.title))}
          onFilterChange={({ detail }) =>
            setHiddenTitles(
              slices.filter((slice) => !detail.visibleSegments.includes(slice)).map((slice) => slice.title),
            )
          }
          segmentDescription={describe}
          detailPopoverContent={(slice) =>
            (slice.detailedValue ?? [slice]).map((share) => ({ key: share.title, value: describe(share) }))
          }
          ariaLabel={title}
          i18nStrings={{
            filterPlaceholder: t('dashboard.components.common.filter'),
            legendAriaLabel: title,
            detailPopoverDismissAriaLabel: t('common.close'),
          }}
        />
      </div>
    </ContentPanel>
  );
}
