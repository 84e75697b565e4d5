import { useTranslation } from 'react-i18next';
import { countByState } from '../../../model/asset-sorting';
import { pathsOfId } from '../../../model/record-converters';
import type { AssetRecord, PositionRecord } from '../../../model/records';
import { useAutoRefresh } from '../../../service/hooks/use-auto-refresh';
import { listSensorsRequest } from '../../../service/requests/sensors';
import { ExpandableSection } from '../../../widgets/kit-facade';
import { HeadingWithCount } from '../../../widgets/panels/heading-with-count';
import { PositionListItem } from '../list/position-list-item';
import { openPosition } from '../open-pages';
import styles from './asset-page.module.css';
import { StateCountGrid } from './state-count-grid';

const positionSensorsRefreshInterval = 10_000;

interface AssetPositionsSectionProps {
  asset: AssetRecord;
  positions: PositionRecord[];
}

export function AssetPositionsSection({ asset, positions }: AssetPositionsSectionProps) {
  const { t } = useTranslation();
  useAutoRefresh(() => listSensorsRequest({ ...pathsOfId(asset.Id), Recursive: true }).doRequest(), {
    interval: positionSensorsRefreshInterval,
  });
  return (
    <ExpandableSection
      variant="container"
      defaultExpanded
      disableContentPaddings
      header={
        <span className={styles.title}>
          <HeadingWithCount
            title={t('position.name', { count: positions.length })}
            count={positions.length}
          />
        </span>
      }
    >
      <StateCountGrid {...countByState(positions)} />
      <div className={styles.rows}>
        {positions.map((position) => (
          <PositionListItem
            key={position.Id}
            asset={asset}
            position={position}
            showMachineClass
            onClick={() => openPosition(position.Id)}
          />
        ))}
      </div>
    </ExpandableSection>
  );
}
