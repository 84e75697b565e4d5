/*
 * Lays out a tab with the range picker and the download button above one card per feature. The
 * range comes from the shared hook, and the picker changes it there; the charts read it from the
 * same place, so it isn't passed to them. Whether the position has a first measurement decides
 * between the charts and a single card that explains their absence.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import type { AssetRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { ModalButton } from '#src/widgets/dialogs/modal-button';
import { Container } from '#src/widgets/kit-facade';
import { ChartStatus } from '../chart/chart-status';
import { MeasurementRangePicker } from '../range/measurement-range-picker';
import { useMeasurementsRange } from '../range/use-measurements-range';
import { ChartHeader } from './chart-header';
import { featuresOfTab, type MeasurementTabProps } from './measurement-tab';
import { PositionChart } from './position-chart';
import styles from './tabs.module.css';

/** The vibration or the temperature tab on the desktop. */
export function MeasurementPanel({ asset, ...tab }: MeasurementTabProps & { asset?: AssetRecord }) {
  // `tab` holds all props except `asset` and is handed on whole to each chart.
  const { position, selectedTab, rawData, firstMeasurement } = tab;
  const { t } = useTranslation();
  const rangeControl = useMeasurementsRange();
  // The generated id ties the visible label to the picker as its accessible name, and stays unique
  // if the panel is on the page twice.
  const labelId = useId();

  // `firstMeasurement` doesn't depend on the range, so the charts stay even when the chosen range
  // is empty. Without it, only a finished load may say that there are no measurements; until then
  // `ChartStatus` shows the loading or the failure.
  return (
    <div className={styles.panel}>
      <div>
        <div id={labelId} className={styles.label}>
          {t('measurement.date_range')}
        </div>
        <div className={styles.controls}>
          <MeasurementRangePicker
            {...rangeControl}
            firstMeasurement={firstMeasurement}
            ariaLabelledby={labelId}
          />
          {firstMeasurement && asset && (
            <ModalButton
              modalDefinition={modalDefinitions.downloadMeasurements}
              modalProps={{ position, asset }}
              buttonProps={{ iconName: 'download', iconAlt: t('common.download') }}
              data-cy="measurement-download"
            />
          )}
        </div>
      </div>
      {firstMeasurement ? (
        featuresOfTab[selectedTab].map((feature) => (
          <Container key={feature} header={<ChartHeader feature={feature} />}>
            <PositionChart {...tab} feature={feature} />
          </Container>
        ))
      ) : (
        <Container>
          {rawData.isLoaded ? (
            <div className={styles.empty}>{t('measurement.no_measurements_description')}</div>
          ) : (
            <ChartStatus hasFailed={rawData.errorLoading} retryClicked={tab.retryClicked} />
          )}
        </Container>
      )}
    </div>
  );
}
