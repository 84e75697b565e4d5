/*
 * Deletes a set of sensors, and after them the given positions, one request at a time. The button
 * goes from ready to deleting to deleted; a failure takes it back to ready, where it counts what
 * the lists still hold. Each success is passed to the store at once, so the parent's lists can
 * shrink while the work goes on. Wording and count are therefore frozen at the click, and the
 * loops run over the lists as they were then.
 */
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import { getAssetStateDefinition } from '#src/model/asset-state';
import { pathsOfId } from '#src/model/record-converters';
import type { AssetRecord, PositionRecord, SensorRecord } from '#src/model/records';
import { beginSequence } from '#src/service/request-handle';
import { deleteAssetRequest } from '#src/service/requests/assets';
import { deleteSensorRequest } from '#src/service/requests/sensors';
import { useIsMounted } from '#src/shared/use-is-mounted';
import {
  deletePosition,
  updateAssetDeletePositions,
  updatePositionDeleteSensor,
} from '#src/store/slices/assets';
import { useAppDispatch } from '#src/store/store';
import { AppButton } from '#src/widgets/buttons/app-button';
import { Spinner, StatusIndicator } from '#src/widgets/kit-facade';
import { rescueFocus } from '#src/widgets/lost-focus';
import { refreshRecallFlag } from '../sensor/refresh-recall-flag';
import styles from './position-dialogs.module.css';

interface DeleteSensorsButtonProps {
  /**
   * Just the id is needed. Without an asset the requests are still sent, but the store isn't told
   * about the deleted sensors or the asset's loss of positions.
   */
  asset?: Pick<AssetRecord, 'Id'>;
  sensors?: SensorRecord[];
  /** Deleted after the sensors. */
  positions?: PositionRecord[];
  /**
   * Called once after everything has been deleted, and not after a failure.
   */
  setHadSensor?: (hadSensor: true) => void;
  disabled?: boolean;
  hideButton?: boolean;
}

const wordings = {
  sensors: {
    ready: 'sensor.delete.delete',
    deleting: 'sensor.delete.deleting',
    deleted: 'sensor.delete.deleted',
  },
  'positions-and-sensors': {
    ready: 'position.delete_with_sensors',
    deleting: 'position.deleting_with_sensors',
    deleted: 'position.deleted_with_sensors',
  },
};

interface DeleteSensorsButtonState {
  phase: 'ready' | 'deleting' | 'deleted';
  subject: keyof typeof wordings;
  count: number;
}

/** The service needs a moment to learn whether the project still has a recalled sensor. */
const projectReloadDelay = 1000;

/** Clears away what stands in the way of a deletion. After a failure it offers to go on with the rest. */
export function DeleteSensorsButton({
  asset,
  sensors = [],
  positions = [],
  setHadSensor,
  disabled = false,
  hideButton = false,
}: DeleteSensorsButtonProps) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  // Collected in an array so that both hooks run on each render. Joined with ||, the second would
  // be skipped whenever the first is true, and the order of hooks would change.
  const isWriteDisabled = [useWriteDisabled('ASSET'), useWriteDisabled('SENSOR')].includes(true);
  // A position without a State counts as blocked too: deletion needs a state that is known to
  // permit it.
  const hasAlert = positions.some(({ State }) => !State || !getAssetStateDefinition(State).canDeleteSensor);
  const isDisabled = disabled || isWriteDisabled || hasAlert;

  // The lists shrink on the way, so the wording is kept from the click on.
  const [started, setStarted] = useState<DeleteSensorsButtonState>();
  // With 3 sensors the button counts 3, and keeps to 3 while they vanish from the list. If the
  // second request fails, started is cleared, and the count is taken anew from the 2 that are
  // left. As soon as positions are given, the wording speaks of them as well, though the count is
  // that of the sensors.
  const { phase, subject, count }: DeleteSensorsButtonState = started ?? {
    phase: 'ready',
    subject: positions.length > 0 ? 'positions-and-sensors' : 'sensors',
    count: sensors.length,
  };

  const isMounted = useIsMounted();
  const area = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // The button has gone from under the focus.
    if (phase === 'deleting') rescueFocus(area.current);
  }, [phase]);

  /**
   * The store follows step by step: wherever this breaks off, it shows what is left. Who cancels means to keep
   * the rest.
   */
  async function deleteAll() {
    const sendNext = beginSequence(() => isMounted.current);
    // This list belongs to the render in which the button was clicked. Updating the store leads to
    // new props but doesn't change the array being walked, so no sensor is skipped.
    for (const { PhysicalId, PositionId } of sensors) {
      await sendNext(deleteSensorRequest({ PhysicalId }));
      if (asset) dispatch(updatePositionDeleteSensor({ position: { Id: PositionId, AssetId: asset.Id } }));
    }
    // Scheduled before the positions are deleted, so a failure among those doesn't prevent it. If
    // a sensor fails, this line isn't reached. The timer isn't tied to the component and fires
    // even when the dialog has been closed.
    if (sensors.length > 0) setTimeout(refreshRecallFlag, projectReloadDelay);
    // The sensors must have gone by now, since a position is deleted only after the loop above has
    // run to its end.
    for (const position of positions) {
      await sendNext(deleteAssetRequest(pathsOfId(position.Id)));
      dispatch(deletePosition({ position }));
    }
    // Comes last: the asset as a whole is updated once its positions have been removed singly.
    if (asset && positions.length > 0) dispatch(updateAssetDeletePositions({ asset }));
  }

  async function start() {
    // Set before the first request, while subject and count still describe the full lists.
    setStarted({ phase: 'deleting', subject, count });
    try {
      await deleteAll();
      setStarted({ phase: 'deleted', subject, count });
      setHadSensor?.(true);
    } catch {
      // The failure has been shown.
      setStarted(undefined);
    }
  }

  // Nothing to delete means nothing to show, but just in the ready phase: after a success the
  // lists may be empty, and the message must stay.
  if (hideButton || (phase === 'ready' && sensors.length + positions.length === 0)) return null;
  const text = t(wordings[subject][phase], { count });
  return (
    <div ref={area} className={styles.apart}>
      {isDisabled && (
        <StatusIndicator type="warning" addLineBreak="after" data-cy="cannot-delete-warning">
          {t('sensor.delete.disabled')}
        </StatusIndicator>
      )}
      {phase === 'ready' && (
        <AppButton
          variant="primary"
          disabled={isDisabled}
          data-cy={`delete-${subject}-button`}
          onClick={start}
        >
          {text}
        </AppButton>
      )}
      <span role="status">
        {phase === 'deleting' && (
          <>
            <Spinner />
            &nbsp;{text}
          </>
        )}
        {phase === 'deleted' && (
          <StatusIndicator type="success" data-cy={`delete-${subject}-success`}>
            {text}
          </StatusIndicator>
        )}
      </span>
    </div>
  );
}
