import { useState } from 'react';
import type { SensorRecord } from '#src/model/records';
import { hasReported } from '../sensor/sensor-texts';

/** Counts the sensors seen to report for the first time. One that had reported before it was known is no news. */
export function useFirstReports(sensor: SensorRecord | undefined): number {
  const [silentId, setSilentId] = useState<string>();
  const [count, setCount] = useState(0);
  if (sensor && !hasReported(sensor) && silentId !== sensor.PhysicalId) setSilentId(sensor.PhysicalId);
  if (sensor && hasReported(sensor) && silentId === sensor.PhysicalId) {
    setSilentId(undefined);
    setCount(count + 1);
  }
  return count;
}
