/*
 * Shows an asset's positions in an expandable section, with counts by state above the rows. The
 * positions come from the caller, while the section itself keeps asking for the sensors below the
 * asset for as long as it is mounted.
 */
import { useTranslation } from 'react-i18next';
import { countByState } from '#src/model/asset-urgency';
import { pathsOfId } from '#src/model/record-converters';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { listSensorsRequest } from '#src/service/requests/sensors';
import { ExpandableSection } from '#src/widgets/kit-facade';
import { HeadingWithCount } from '#src/widgets/panels/heading-with-count';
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
  // The result isn't used here; the request is repeated every 10 000 ms, or 10 s. `Recursive`
  // extends it to what lies below the asset's path, where its positions are.
  useAutoRefresh(() => listSensorsRequest({ ...pathsOfId(asset.Id), Recursive: true }).doRequest(), {
    interval: positionSensorsRefreshInterval,
  });
  // The number is passed twice: to `t` for the singular or plural of the word, and to the heading
  // for display.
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
