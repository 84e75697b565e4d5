/*
 * Lists, reads, changes and removes the sensors of the plant, and puts new ones into service in
 * two steps. The first step makes the checks, creates the sensor and parks it among the
 * commissionings under a random id. The second step needs that id and moves the sensor to the
 * installed ones, where the other operations find it. Replies carry records made by toRecord,
 * which looks up the responsible gateway anew each time.
 */
import { randomUUID } from 'node:crypto';
import { getAssetStateDefinition } from '#src/model/asset-state';
import { toAssetId, toLocationId } from '#src/model/identifiers';
import { isSupportedSensorModel } from '#src/model/sensor-models';
import type { Sensor } from '#src/model/wire-records';
import { demand, known } from '../../common/service-error';
import type { Call, Operations } from '../operation';
import { conditionOf, lineOf, sensorAt } from '../plant/plant';
import { applySettings, createSensor, type InstalledSensor, toWireSensor } from '../plant/sensors';
import { issueCertificate } from './certificates';

/** Sensors that may no longer be put into service. */
export const recalledModels: ReadonlySet<string | undefined> = new Set(['QO1B094']);

export const sensorOperations = {
  ListSensors: {
    takes: { SitePath: 'path', AssetPath: 'path?', Recursive: 'flag?' },
    rights: { SENSOR: 'READ' },
    answer({ SitePath, AssetPath = '', Recursive }, call) {
      const sensors = [...call.plant.sensors.values()].filter((sensor) => {
        if (sensor.SitePath !== SitePath) return false;
        // The site must match exactly in both cases; Recursive reaches only down the asset path.
        // The slash at the end keeps similar names apart: '/line1' takes in '/line1/pump' but not
        // '/line10'.
        return Recursive
          ? `${sensor.AssetPath}/`.startsWith(`${AssetPath}/`)
          : sensor.AssetPath === AssetPath;
      });
      return { Sensors: sensors.map((sensor) => toRecord(sensor, call)) };
    },
  },
  GetSensor: {
    takes: { PhysicalId: 'id' },
    rights: { SENSOR: 'READ' },
    answer: ({ PhysicalId }, call) => ({
      Sensor: toRecord(known(call.plant.sensors.get(PhysicalId), 'The sensor'), call),
    }),
  },
  UpdateSensor: {
    takes: { SitePath: 'path', AssetPath: 'path', PhysicalId: 'id', Settings: 'record' },
    rights: { SENSOR: 'WRITE' },
    answer({ PhysicalId, Settings, ...paths }, call) {
      const sensor = known(call.plant.sensors.get(PhysicalId), 'The sensor');
      // The sensor is found by its own id, so the paths in the request serve as a cross-check that
      // the caller means the position where it is installed.
      demand(toAssetId(sensor) === toAssetId(paths), 'The sensor is paired with another position.');
      applySettings(sensor, Settings, call.now);
      return { Sensor: toRecord(sensor, call) };
    },
  },
  DeleteSensor: {
    takes: { PhysicalId: 'id' },
    rights: { SENSOR: 'WRITE' },
    answer({ PhysicalId }, { plant }) {
      const sensor = known(plant.sensors.get(PhysicalId), 'The sensor', 'ResourceNotFoundException');
      const position = known(plant.positions.get(toAssetId(sensor)), 'The position');
      const { State } = conditionOf(plant, position);
      // The state of the position decides, not the sensor. While that state forbids it, the sensor
      // has to stay.
      demand(getAssetStateDefinition(State).canDeleteSensor, 'The sensor reports an unresolved anomaly.');
      plant.sensors.delete(PhysicalId);
      return {};
    },
  },
  StartSensorCommissioning: {
    takes: {
      SitePath: 'path',
      AssetPath: 'path',
      PhysicalId: 'id',
      CSR: 'pem',
      Signature: 'base64',
      SensorType: 'id',
      Description: 'text',
    },
    rights: { SENSOR: 'WRITE' },
    duration: 300,
    answer({ SitePath, AssetPath, PhysicalId, SensorType, Signature }, call) {
      const { plant, now } = call;
      const position = known(plant.positions.get(toAssetId({ SitePath, AssetPath })), 'The position');
      demand(
        isDerSignature(Buffer.from(Signature, 'base64')),
        'The signature is not in DER.',
        'ValidationException',
      );
      demand(isSupportedSensorModel(SensorType), 'The sensor model is not known.', 'ValidationException');
      // A recall has an exception of its own. Since the model was checked before, an unknown model
      // is never reported as recalled.
      demand(
        !recalledModels.has(SensorType),
        'The sensor model has been recalled.',
        'RecalledDeviceException',
      );
      demand(!plant.sensors.has(PhysicalId), 'The sensor is in use.', 'ConflictException');
      demand(!sensorAt(plant, position), 'The position has a sensor.');
      const sensor = createSensor(position, now, {
        physicalId: PhysicalId,
        model: SensorType,
      });
      const CommissioningId = randomUUID();
      // The sensor isn't installed yet. Until the second step it is missing from lists and can't
      // be read or updated.
      plant.commissionings.set(CommissioningId, sensor);
      return { CommissioningId, ...issueCertificate(), Sensor: toRecord(sensor, call) };
    },
  },
  FinishSensorCommissioning: {
    takes: { PhysicalId: 'id', CommissioningId: 'id' },
    rights: { SENSOR: 'WRITE' },
    answer({ PhysicalId, CommissioningId }, call) {
      const sensor = known(call.plant.commissionings.get(CommissioningId), 'The commissioning');
      // The commissioning id alone finds the sensor, so the physical id must agree with it. A
      // refusal here leaves the commissioning in place, and the caller can try again.
      demand(sensor.PhysicalId === PhysicalId, 'The commissioning belongs to another sensor.');
      // Taking the entry out makes a commissioning id good for one use.
      call.plant.commissionings.delete(CommissioningId);
      call.plant.sensors.set(PhysicalId, sensor);
      return { Sensor: toRecord(sensor, call) };
    },
  },
} satisfies Partial<Operations>;

/** A sequence of two positive numbers, each with its length before it. */
function isDerSignature(bytes: Buffer): boolean {
  // Gives the index just after the number that starts here, or infinity if there is no valid one.
  // Reading from infinity finds no bytes and gives infinity again, so a fault in the first number
  // also fails the second. A first byte of 0x80 or more would make the number negative.
  const endOfNumberAt = (start: number) => {
    const [tag, length = 0, first = 0] = bytes.subarray(start);
    return tag === 0x02 && length > 0 && first < 0x80 ? start + 2 + length : Number.POSITIVE_INFINITY;
  };
  // The outer length must cover all that follows its two bytes, and the second number must end
  // with the last byte. For 30 06 02 01 05 02 01 07 the length is 6 of 8 bytes, the first number
  // ends at 5 and the second at 8, so it passes.
  return (
    bytes[0] === 0x30 && bytes[1] === bytes.length - 2 && endOfNumberAt(endOfNumberAt(2)) === bytes.length
  );
}

function toRecord(sensor: InstalledSensor, { plant, now }: Call): Sensor {
  const paths = lineOf(plant, toLocationId(sensor.SitePath)).map(({ Path }) => Path);
  // A gateway serves its own location and everything below it. If several stand on the line, the
  // first in the plant's map is taken, not the nearest; without one the sensor is sent with no
  // gateway id.
  const gateway = [...plant.gateways.values()].find(({ SitePath }) => paths.includes(SitePath));
  return toWireSensor(sensor, now, gateway?.PhysicalId);
}
