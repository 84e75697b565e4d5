/*
 * Shows a position as three tabs: vibration, temperature and details. The measurements are loaded
 * once at this level and handed to both chart tabs, so these differ only in the quantity they
 * select. A reload follows from a change in one of two counters, one for first reports of the
 * sensor and one for clicks on retry. The details tab gets the component's own props plus the
 * gateway name looked up here. Phone and desk layouts share all of this and part ways only in the
 * components that draw the content.
 */
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import type { AssetRecord, PositionRecord, SensorRecord } from '#src/model/records';
import type { AssetStateTransition } from '#src/model/wire-records';
import { useSortedPositions } from '#src/widgets/asset-state/use-sorted-positions';
import { Tabs } from '#src/widgets/kit-facade';
import { useCustomAssetClass } from '../../asset-classes/use-custom-asset-class';
import { AssetDetailsInfo } from '../../assets/asset-page/asset-details-mobile';
import { usePositionMeasurements } from '../../measurements/data/use-position-measurements';
import { useMeasurementsRange } from '../../measurements/range/use-measurements-range';
import { MeasurementPanel } from '../../measurements/tabs/measurement-panel';
import { MeasurementTabMobile } from '../../measurements/tabs/measurement-tab-mobile';
import { TabTitleWithAlertCount } from '../../measurements/tabs/tab-title-with-alert-count';
import { PositionImagesGallery } from '../images/position-images-gallery';
import { SensorPanel } from '../sensor/sensor-panel';
import { SensorPanelMobile } from '../sensor/sensor-panel-mobile';
import { alertCountForTab } from './alert-count-for-tab';
import { PositionDetails, PositionDetailsMobile } from './position-details';
import styles from './position-page.module.css';
import { useActiveTab } from './use-active-tab';
import { useFirstReports } from './use-first-reports';
import { useLastGatewayName } from './use-last-gateway-name';

interface PositionTabsProps {
  asset?: AssetRecord;
  assetStateTransition?: AssetStateTransition;
  isMobile: boolean;
  measurementsAccess: boolean;
  position: PositionRecord;
  positionActions: ReactNode;
  sensor?: SensorRecord;
  /** Until then nobody can say that the position has no sensor. */
  isSensorKnown: boolean;
}

export function PositionTabs(props: PositionTabsProps) {
  const { asset, assetStateTransition, isMobile, measurementsAccess, position, sensor } = props;
  const { t } = useTranslation();
  const [activeTabId, setActiveTabId] = useActiveTab();
  // Looked up here and not in DetailsTab, because the content of a tab is unmounted when another
  // one is on show. The name and its refresh every minute thus outlive a switch of tabs. Without a
  // sensor the id is undefined, and so is the name.
  const lastGatewayName = useLastGatewayName(sensor?.Properties?.lastGateway);
  const assetClass = useCustomAssetClass(position);
  const { measurementsRange } = useMeasurementsRange();
  // Its value means nothing by itself; each click on retry raises it so that the refresh
  // dependencies below differ from those of the last render.
  const [retries, setRetries] = useState(0);
  // A sensor first seen silent and then seen to report takes the count of useFirstReports from 0
  // to 1, which changes the dependencies, so the first measurements needn't wait for a change of
  // range. A sensor that had reported when first seen leaves the count at 0.
  const { data, firstMeasurement, initialLoad } = usePositionMeasurements({
    position,
    measurementsRange,
    refreshDependencies: [useFirstReports(sensor), retries],
  });

  const label = (title: string, alerts: number) => (
    <TabTitleWithAlertCount title={title} alerts={alerts} positionState={position.State} />
  );

  // A plain function called twice in each render, not a component. Both calls close over the same
  // data, so switching between the two chart tabs needs no request of its own.
  function measurementTab(selectedTab: 'vibration' | 'temperature') {
    const retryClicked = () => setRetries(retries + 1);
    const charts = {
      position,
      assetClass,
      selectedTab,
      rawData: data,
      initialLoad,
      firstMeasurement,
      retryClicked,
    };
    // The ids are a contract with useActiveTab, which starts on 'vibration' and sets 'vibration'
    // or 'details' by name when the address asks for a dialog. Without measurementsAccess the
    // content is false: the tab keeps its title and alert count but shows nothing below.
    return {
      id: selectedTab,
      label: label(
        t(
          selectedTab === 'vibration' ? 'measurement.features.vibration' : 'measurement.features.temperature',
        ),
        alertCountForTab(selectedTab, position.State, assetStateTransition),
      ),
      content:
        measurementsAccess &&
        (isMobile ? (
          <MeasurementTabMobile {...charts} sensor={sensor} isSensorKnown={props.isSensorKnown} />
        ) : (
          <MeasurementPanel {...charts} asset={asset} />
        )),
    };
  }

  // The key on DetailsTab remounts it when the position changes, so no state held inside it
  // carries over from one position to the next.
  return (
    <Tabs
      className={isMobile ? styles.phoneTabs : undefined}
      disableContentPaddings={isMobile}
      activeTabId={activeTabId}
      onChange={({ detail }) => setActiveTabId(detail.activeTabId)}
      tabs={[
        measurementTab('vibration'),
        measurementTab('temperature'),
        {
          id: 'details',
          label: label(t('common.details'), 0),
          content: <DetailsTab key={position.Id} {...props} lastGatewayName={lastGatewayName} />,
        },
      ]}
    />
  );
}

function DetailsTab({
  asset,
  isMobile,
  position,
  positionActions,
  sensor,
  lastGatewayName,
}: PositionTabsProps & { lastGatewayName?: string }) {
  const hasImages = useFeatureFlags().isFeatureFlagEnabled('imageCapture');
  // On phones the asset's own details are added at the end, but only if this is its single
  // position. With two or more positions they are left out here.
  const isOnlyPosition = useSortedPositions(asset).length === 1;
  // Undefined without a sensor, in which case neither sensor panel is drawn and the position's
  // details come first.
  const sensorView = sensor && { sensor, position, lastGatewayName };
  return (
    <>
      {sensorView &&
        (isMobile ? <SensorPanelMobile {...sensorView} asset={asset} /> : <SensorPanel {...sensorView} />)}
      {isMobile ? (
        <PositionDetailsMobile position={position} positionActions={positionActions} />
      ) : (
        <PositionDetails position={position} />
      )}
      {hasImages && <PositionImagesGallery position={position} />}
      {isMobile && asset && isOnlyPosition && <AssetDetailsInfo asset={asset} />}
    </>
  );
}
