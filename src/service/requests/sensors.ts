/*
 * Builds the requests that list, read, change, delete and commission sensors. Commissioning takes
 * two calls: the start returns a certificate, and the finish returns the sensor, which is then
 * stored. In the store a sensor is found by its PhysicalId, while a listing may also say which
 * position it covers. Updates are completed from the sensors held for the position before they are
 * stored.
 */
import { toAssetId } from '#src/model/identifiers';
import { toSensorRecord } from '#src/model/record-converters';
import type { ServiceRequest } from '#src/model/wire-operations';
import type { Sensor } from '#src/model/wire-records';
import { selectPositionSensors } from '#src/store/selectors';
import { addSensor, removeSensor, setSensors, updateSensor } from '#src/store/slices/sensors';
import { replyOf } from '../reply';
import { buildChange, buildRequest } from '../request-handle';
import type { RequestDescriptor } from '../send-request';
import { serviceTargets } from '../targets';

/** Lists the sensors of a position or, with `Recursive`, of everything below an asset or a location. */
export function listSensorsRequest(
  { SitePath, AssetPath, Recursive = false }: ServiceRequest<'ListSensors'>,
  isAlertOnError = true,
) {
  return buildRequest({
    target: serviceTargets.LIST_SENSORS,
    body: { SitePath, AssetPath, Recursive },
    isBackground: true,
    isAlertOnError,
    reply: replyOf('ListSensors', { Sensors: 'list' }),
    // PositionId is set only when the list covers exactly one position. An AssetPath without
    // Recursive gives its id; an AssetPath with Recursive, or a SitePath alone, gives undefined,
    // because the sensors may then belong to several positions.
    action: ({ Sensors }) =>
      setSensors({
        PositionId: AssetPath && !Recursive ? toAssetId({ SitePath, AssetPath }) : undefined,
        sensors: Sensors.map(toSensorRecord),
      }),
  });
}

export function getSensorRequest(body: ServiceRequest<'GetSensor'>) {
  return buildRequest({
    target: serviceTargets.GET_SENSOR,
    body,
    reply: replyOf('GetSensor', { Sensor: 'record' }),
    // Uses addSensor rather than updateSensor, as the sensor may not have been listed before.
    action: ({ Sensor }) => addSensor(toSensorRecord(Sensor)),
  });
}

export function updateSensorRequest(body: ServiceRequest<'UpdateSensor'>) {
  return buildChange({
    target: serviceTargets.UPDATE_SENSOR,
    body,
    reply: replyOf('UpdateSensor', { Sensor: 'record' }, (state) => {
      // The body's paths name the position, so only the sensors held there are searched. With
      // other paths nothing is found, and the record is built from the body alone.
      const mounted = selectPositionSensors(state, toAssetId(body));
      // Settings are merged by themselves, since the outer spread would replace them whole: held {
      // a: 1, b: 2 } and sent { b: 3 } give { a: 1, b: 3 }. Without a held sensor the sent
      // settings stand alone.
      const held = mounted.find(({ PhysicalId }) => PhysicalId === body.PhysicalId);
      // Only the settings that change are sent.
      return { Sensor: { ...held, ...body, Settings: { ...held?.Settings, ...body.Settings } } };
    }),
    action: ({ Sensor }) => updateSensor(toSensorRecord(Sensor)),
  });
}

export function deleteSensorRequest(body: ServiceRequest<'DeleteSensor'>, isAlertOnError = true) {
  return buildChange({
    target: serviceTargets.DELETE_SENSOR,
    body,
    isAlertOnError,
    isDeletion: true,
    // The PhysicalId is enough to remove the sensor, so no position has to be worked out.
    action: () => removeSensor({ PhysicalId: body.PhysicalId }),
  });
}

/**
 * Comes before finishSensorCommissioningRequest. No sensor is stored yet, as the reply is read for
 * the certificate only.
 */
export function startSensorCommissioningRequest(body: ServiceRequest<'StartSensorCommissioning'>) {
  return buildChange({
    target: serviceTargets.START_SENSOR_COMMISSIONING,
    body,
    reply: replyOf('StartSensorCommissioning', { Certificate: 'text' }),
  });
}

/**
 * `position` isn't sent. It tells where the sensor is mounted, which the known part of the reply
 * needs beside the PhysicalId, so it must be the position being commissioned.
 */
export function finishSensorCommissioningRequest(
  body: ServiceRequest<'FinishSensorCommissioning'>,
  position: Pick<Sensor, 'SitePath' | 'AssetPath'>,
  isAlertOnError?: RequestDescriptor<unknown>['isAlertOnError'],
) {
  return buildChange({
    target: serviceTargets.FINISH_SENSOR_COMMISSIONING,
    body,
    isAlertOnError,
    reply: replyOf('FinishSensorCommissioning', { Sensor: 'record' }, () => ({
      Sensor: { PhysicalId: body.PhysicalId, ...position },
    })),
    // The sensor is new to the store at this point, so it is added and not updated.
    action: ({ Sensor }) => addSensor(toSensorRecord(Sensor)),
  });
}
