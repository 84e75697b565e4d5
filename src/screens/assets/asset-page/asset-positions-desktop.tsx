/*
 * Chooses what a wide screen shows for an asset: a sign of waiting, the table, or help towards a
 * first sensor.
 */
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { useLocation } from '#src/routing/use-location';
import { useDialogSubject } from '#src/widgets/dialogs/use-dialog-subject';
import { Waiting } from '../waiting';
import { NoSensorPanel } from './no-sensor-panel';
import { PositionsTable } from './positions-table';

interface AssetPositionsDesktopProps {
  asset: AssetRecord;
  /** Absent while the positions are on their way. */
  positions?: PositionRecord[];
}

export function AssetPositionsDesktop({ asset, positions }: AssetPositionsDesktopProps) {
  // With the comma the hash must go on to name a position; a bare `#editPosition` doesn't count as
  // editing.
  const isEditing = useLocation().hash.startsWith(`#${modalDefinitions.editPosition.id},`);
  // The table holds the form, which outlasts even the last position.
  const hasTable = Boolean(useDialogSubject(positions?.[0], isEditing));
  // Stands after the hooks, which have to run in the same order on each render.
  if (!positions) return <Waiting />;
  return (
    <>
      {hasTable ? <PositionsTable asset={asset} positions={positions} /> : <NoSensorPanel />}
      <span data-cy="assets-page-desktop-loaded" />
    </>
  );
}
