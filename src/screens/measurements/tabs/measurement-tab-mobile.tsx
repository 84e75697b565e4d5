/*
 * Lays out a tab with the range bar on top and, below it, a section per feature with a header, a
 * chart and a hidden status for screen readers. The first load shows just a spinner. After that
 * the content depends on whether anything was measured, whether the load has finished and whether
 * the sensor is known. The range is shared through the store, where the bar sets it and the charts
 * read it.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { tableTitlePluralCount } from '#src/model/app-config';
import type { SensorRecord } from '#src/model/records';
import { formatDecimals } from '#src/shared/numbers';
import { Spinner } from '#src/widgets/kit-facade';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { ScreenReaderStatus } from '#src/widgets/states/screen-reader-status';
import type { MainFeature } from '../chart/chart-features';
import { ChartStatus } from '../chart/chart-status';
import { RangeBar } from '../range/range-bar';
import { useMeasurementsRange } from '../range/use-measurements-range';
import { ChartHeaderMobile } from './chart-header-mobile';
import { featuresOfTab, type MeasurementTabProps } from './measurement-tab';
import { PositionChart } from './position-chart';
import styles from './tabs.module.css';

/** The vibration or the temperature tab on a phone. */
export function MeasurementTabMobile({
  sensor,
  isSensorKnown,
  ...tab
}: MeasurementTabProps & { sensor?: SensorRecord; isSensorKnown: boolean }) {
  // `tab` leaves out the two sensor props, which only the message about missing measurements
  // needs, and goes on whole to each chart.
  const { selectedTab, rawData, initialLoad, firstMeasurement } = tab;
  const { measurements, isLoaded } = rawData;
  const rangeControl = useMeasurementsRange();

  // This return has to stay below the hooks, as React needs the same hooks in the same order on
  // each render.
  if (initialLoad) {
    return (
      <div className={styles.empty}>
        <Spinner size="large" />
      </div>
    );
  }
  // The charts appear if there is a first measurement or the loaded range has any points. Failing
  // that, the reason is given only once both the load and the sensor are settled: `sensor` is also
  // undefined while it isn't known yet, and the text would then claim too early that none is
  // connected.
  return (
    <div className={styles.tab}>
      {/* The days of the range before would be taken for this one's. */}
      <RangeBar
        {...rangeControl}
        firstMeasurement={firstMeasurement}
        measurements={isLoaded ? measurements : []}
      />
      {firstMeasurement || measurements.length > 0 ? (
        featuresOfTab[selectedTab].map((feature) => (
          <section key={feature}>
            <LastMeasurementStatus feature={feature} value={measurements.at(-1)?.[feature]} />
            <ChartHeaderMobile feature={feature} />
            <ContentPanel noContentGutter noMargin>
              <div className={styles.card}>
                <PositionChart {...tab} feature={feature} />
              </div>
            </ContentPanel>
          </section>
        ))
      ) : isLoaded && isSensorKnown ? (
        <NoMeasurements sensor={sensor} />
      ) : (
        <ChartStatus hasFailed={rawData.errorLoading} retryClicked={tab.retryClicked} />
      )}
    </div>
  );
}

/** The chart itself says nothing to a screen reader. */
function LastMeasurementStatus({ feature, value }: { feature: MainFeature; value: number | undefined }) {
  const { t, i18n } = useTranslation();
  const { titleMobile, label } = useAppContext().features[feature];
  // The value is missing when the range has no measurements or when the newest one lacks this
  // feature. Nothing is announced then.
  if (value === undefined) return null;
  // Read out by the voice of the program's language.
  const values = {
    feature: titleMobile,
    value: formatDecimals(value, 3, i18n.language),
    unit: label.value,
  };
  return <ScreenReaderStatus status={t('measurement.date_range_picker.last_measurement_aria', values)} />;
}

function NoMeasurements({ sensor }: { sensor?: SensorRecord }) {
  const { t } = useTranslation();
  // `commissionStatus` is a text, so it is compared with 'true' as a string, and a sensor without
  // `Properties` counts as not commissioned. With no sensor at all this is undefined, which
  // selects the texts about a sensor that isn't connected.
  const awaitsGateway = sensor && sensor.Properties?.commissionStatus !== 'true';
  return (
    <ContentPanel title={t('measurement.name', { count: tableTitlePluralCount })} noMargin>
      <div className={styles.empty}>
        <strong>
          {t(awaitsGateway ? 'measurement.no_measurements_mobile' : 'sensor.no_sensor_connected')}
        </strong>
        {t(
          awaitsGateway
            ? 'measurement.no_measurements_description_mobile'
            : 'sensor.no_sensor_connected_details',
        )}
      </div>
    </ContentPanel>
  );
}
