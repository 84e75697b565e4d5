import type { AssetRecord, PositionRecord } from '#src/model/records';
import { Waiting } from '../waiting';
import { NoSensorPanel } from './no-sensor-panel';
import { PositionsTable } from './positions-table';

interface AssetPositionsDesktopProps {
  asset: AssetRecord;
  /** Absent while the positions are on their way. */
  positions?: PositionRecord[];
}

export function AssetPositionsDesktop({ asset, positions }: AssetPositionsDesktopProps) {
  if (!positions) return <Waiting />;
  return (
    <>
      {positions.length > 0 ? <PositionsTable asset={asset} positions={positions} /> : <NoSensorPanel />}
      <span data-cy="assets-page-desktop-loaded" />
    </>
  );
}
