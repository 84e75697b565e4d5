/*
 * Joins a position's data with the shared range and passes both to the chart, adding the note
 * about muted thresholds below the ISO chart.
 */
import type { MainFeature } from '../chart/chart-features';
import { MeasurementChart } from '../chart/measurement-chart';
import { useMeasurementsRange } from '../range/use-measurements-range';
import type { MeasurementTabProps } from './measurement-tab';
import { PositionNote } from './position-note';

/** What a chart's card holds in either layout. */
export function PositionChart({
  feature,
  position,
  assetClass,
  rawData,
  retryClicked,
}: MeasurementTabProps & { feature: MainFeature }) {
  const { measurementsRange } = useMeasurementsRange();
  // Waiting for the load keeps the threshold from resting on unfinished data. It is the time of
  // the newest measurement, or 0 if there is none.
  const isOffline = position.ConnectivityState === 'OFFLINE' && rawData.isLoaded;
  return (
    <>
      <MeasurementChart
        feature={feature}
        data={rawData}
        measurementsRange={measurementsRange}
        isoClass={position.IsoClass}
        assetClass={assetClass}
        offlineThreshold={isOffline ? (rawData.measurements.at(-1)?.Timestamp ?? 0) : undefined}
        retryClicked={retryClicked}
      />
      {feature === 'isoRmsVelocity' && <PositionNote position={position} />}
    </>
  );
}
