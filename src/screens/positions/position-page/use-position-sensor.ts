import { useState } from 'react';
import { pathsOfId } from '../../../model/record-converters';
import type { PositionRecord, SensorRecord } from '../../../model/records';
import { useAutoRefresh } from '../../../service/hooks/use-auto-refresh';
import { useRequest } from '../../../service/hooks/use-request';
import { listSensorsRequest } from '../../../service/requests/sensors';
import { selectPositionSensors } from '../../../store/selectors';
import { useAppSelector } from '../../../store/store';

const positionSensorRefreshInterval = 10_000;

/** Keeps a position's sensor loaded. Until `isFresh` it is the stored one, which may be days old. */
export function usePositionSensor({ Id }: PositionRecord): { sensor?: SensorRecord; isFresh: boolean } {
  const sensor = useAppSelector((state) => selectPositionSensors(state, Id)[0]);
  const { doRequest } = useRequest((positionId: string) => listSensorsRequest(pathsOfId(positionId), false));
  const subject = `${Id} ${sensor?.PhysicalId}`;
  const [answeredFor, setAnsweredFor] = useState<string>();
  useAutoRefresh(() => doRequest(Id).finally(() => setAnsweredFor(subject)), {
    interval: positionSensorRefreshInterval,
    restartOn: [subject],
  });
  return { sensor, isFresh: answeredFor === subject };
}
