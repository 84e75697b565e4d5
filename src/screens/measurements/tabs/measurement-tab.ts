import type { PositionRecord } from '#src/model/records';
import type { AssetClass } from '#src/model/wire-records';
import type { MainFeature } from '../chart/chart-features';
import type { MeasurementData, MeasurementPoint } from '../data/measurement-data';

export type MeasurementTab = 'vibration' | 'temperature';

/** What a tab is given in either layout. */
export interface MeasurementTabProps {
  position: PositionRecord;
  /** The position's class, where it is one of the project's own. */
  assetClass?: AssetClass;
  selectedTab: MeasurementTab;
  rawData: MeasurementData;
  initialLoad: boolean;
  firstMeasurement?: MeasurementPoint;
  retryClicked: () => void;
}

/** Each of a tab's features has a chart of its own. */
export const featuresOfTab: Record<MeasurementTab, readonly MainFeature[]> = {
  vibration: ['rmsVelocity', 'isoRmsVelocity'],
  temperature: ['temperature'],
};
