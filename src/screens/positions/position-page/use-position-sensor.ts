/*
 * Reads a position's sensor from the store and repeats the request for it every ten seconds. The
 * caller gets the stored record at once, along with a flag that tells whether a request for this
 * very position has completed.
 */
import { useState } from 'react';
import { pathsOfId } from '#src/model/record-converters';
import type { PositionRecord, SensorRecord } from '#src/model/records';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useRequest } from '#src/service/hooks/use-request';
import { listSensorsRequest } from '#src/service/requests/sensors';
import { selectPositionSensors } from '#src/store/selectors';
import { useAppSelector } from '#src/store/store';

const positionSensorRefreshInterval = 10_000;

/** Keeps a position's sensor loaded. Until `isFresh` it is the stored one, which may be days old, or none. */
export function usePositionSensor({ Id }: PositionRecord): { sensor?: SensorRecord; isFresh: boolean } {
  const sensor = useAppSelector((state) => selectPositionSensors(state, Id)[0]);
  const { doRequest } = useRequest((positionId: string) => listSensorsRequest(pathsOfId(positionId), false));
  // Holds an id and not a boolean, so a change from position A to B makes `isFresh` false in the
  // same render, with no reset needed.
  const [answeredId, setAnsweredId] = useState<string>();
  useAutoRefresh(() => doRequest(Id).then(() => setAnsweredId(Id)), {
    interval: positionSensorRefreshInterval,
    restartOn: [Id],
  });
  return { sensor, isFresh: answeredId === Id };
}
