import type { NotificationRecord } from '#src/model/records';
import type { ModelStatus } from '../../positions/transitions/commentary-data';

/** The service names a model by itself or by its algorithm. */
const models = [
  { name: 'VIBRATION_ISO', algorithm: 'ISO-v1.0', argument: 'isoRmsVelocity' },
  { name: 'VIBRATION_ML', algorithm: 'GMM-v1.0', argument: 'rmsVelocity' },
  { name: 'TEMPERATURE_ML', algorithm: 'Temperature-v1.0', argument: 'temperature' },
] as const;

/** The models that raised a notification, each with the value that it saw. */
export function notificationModelStatus({ Arguments }: Pick<NotificationRecord, 'Arguments'>): ModelStatus {
  const named = Arguments?.triggeringAlgorithms?.split(',').map((piece) => piece.trim()) ?? [];
  return Object.fromEntries(
    models
      .filter(({ name, algorithm }) => named.includes(name) || named.includes(algorithm))
      .map(({ name, argument }) => [name, { value: Number.parseFloat(String(Arguments?.[argument])) }]),
  );
}
