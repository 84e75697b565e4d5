/*
 * Builds the requests that list, read, register, change and delete gateways. Listed gateways are
 * stored by location, while a change or a deletion finds its gateway by PhysicalId. Registering
 * and the two single reads name no action, so their replies go to the caller alone.
 */
import { toLocationId } from '#src/model/identifiers';
import { toGatewayRecord } from '#src/model/record-converters';
import type { ServiceRequest } from '#src/model/wire-operations';
import { addGateways, deleteGateway, setGateways, updateGateway } from '#src/store/slices/gateways';
import { replyOf } from '../reply';
import { buildChange, buildRequest } from '../request-handle';
import { restServiceTargets, serviceTargets } from '../targets';

export function listGatewaysRequest(body: ServiceRequest<'ListGateways'>) {
  return buildRequest({
    target: serviceTargets.LIST_GATEWAYS,
    body,
    reply: replyOf('ListGateways', { GatewayList: 'list' }),
    action: ({ GatewayList }) => {
      // The location comes from the path in the request, so even an empty list is filed under the
      // right location.
      const page = { gateways: GatewayList.map(toGatewayRecord), LocationId: toLocationId(body.SitePath) };
      // A first page, asked for without a token, starts the location's list over; later ones add
      // to it.
      return body.NextToken ? addGateways(page) : setGateways(page);
    },
  });
}

export function getGatewayRequest(body: ServiceRequest<'GetGateway'>) {
  return buildRequest({
    target: serviceTargets.GET_GATEWAY,
    body,
    isBackground: true,
    isAlertOnError: false,
    reply: replyOf('GetGateway', { Gateway: 'record' }),
  });
}

export function getGatewayDeviceInfoRequest(body: ServiceRequest<'GetGatewayDeviceInfo'>) {
  // The parameters serve to build the target, and nothing is sent as a body.
  return buildRequest({
    target: restServiceTargets.GET_GATEWAY_DEVICE_INFO(body),
    method: 'get',
    isBackground: true,
    isAlertOnError: false,
    reply: replyOf('GetGatewayDeviceInfo', {}),
  });
}

/** Registers a gateway. The commissioning tells the user about a failure in its own words. */
export function createGatewayRequest(body: ServiceRequest<'CreateGateway'>) {
  return buildChange({
    target: serviceTargets.CREATE_GATEWAY,
    body,
    isBackground: true,
    isAlertOnError: false,
    reply: replyOf('CreateGateway', { Certificate: 'text', Endpoint: 'text', ThingName: 'text' }),
  });
}

export function updateGatewayRequest(body: ServiceRequest<'UpdateGateway'>) {
  return buildChange({
    target: serviceTargets.UPDATE_GATEWAY,
    body,
    reply: replyOf('UpdateGateway', { Gateway: 'record' }, ({ gateways }) => {
      // The slice keeps one list per location, and an update needn't say which one. Flattened, {
      // l1: [g1], l2: [g2] } becomes [g1, g2], and the PhysicalId decides.
      const listed = Object.values(gateways).flat();
      const held = listed.find(({ PhysicalId }) => PhysicalId === body.Gateway.PhysicalId);
      // What was sent wins over what is held. For a gateway that was never listed, `held` is
      // undefined and adds nothing.
      return { Gateway: { ...held, ...body.Gateway } };
    }),
    action: ({ Gateway }) => updateGateway(toGatewayRecord(Gateway)),
  });
}

/**
 * isQuiet sets two options at once: true gives isBackground true and isAlertOnError false, and the
 * default gives the reverse. The empty default object lets callers leave the second argument out.
 */
export function deleteGatewayRequest(body: ServiceRequest<'DeleteGateway'>, { isQuiet = false } = {}) {
  return buildChange({
    target: serviceTargets.DELETE_GATEWAY,
    body,
    isBackground: isQuiet,
    isAlertOnError: !isQuiet,
    isDeletion: true,
    // The deletion reads no reply, so the id is the one that was sent.
    action: () => deleteGateway(body.PhysicalId),
  });
}
