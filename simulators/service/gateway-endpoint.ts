/*
 * Takes the sign-in of a gateway that a plant is waiting for. The name and certificate find its
 * record among all opened plants, and a match turns the waiting record into a connected one, in
 * place.
 */
import { type GatewaySignIn, gatewayEndpoint } from '../common/gateway-sign-in';
import { type Answer, answerUnder, type Middleware } from '../common/http';
import type { Plant } from './plant/plant';

/** Where a newly commissioned gateway signs in, and so comes online. */
export function createGatewayEndpoint(
  plants: ReadonlyMap<string, { plant: Plant }>,
  now: () => number,
): Middleware {
  return answerUnder(gatewayEndpoint.path, ({ body }): Answer => {
    const { ThingName, Certificate, DeviceGroupId, connection, ipAddress }: GatewaySignIn = JSON.parse(
      body.toString(),
    );
    // Several plants may have a gateway of the same name, so the certificate decides which is
    // meant.
    const gateway = [...plants.values()]
      .map(({ plant }) => plant.gateways.get(ThingName))
      .find((record) => record?.awaited?.Certificate === Certificate);
    if (!gateway?.awaited) return { status: 403, body: 'This certificate was not issued for this gateway.' };
    // The group is optional: a request without one passes, a different one is refused.
    if (DeviceGroupId && DeviceGroupId !== gateway.awaited.DeviceGroupId) {
      return { status: 403, body: 'The gateway belongs to another group.' };
    }
    // Clearing awaited makes the certificate good for one sign-in; a repeated request gets the 403
    // above.
    Object.assign(gateway, { connection, awaited: undefined, signedIn: { time: now(), ipAddress } });
    return {};
  });
}
