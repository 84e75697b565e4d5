import { gatewayEndpoint } from '../../../common/gateway-sign-in';
import type { Hall } from './hall';

// Taken before the phone's network is put in its way: a gateway has a connection of its own.
const request = window.fetch.bind(window);

/** A gateway's first call at the simulated service. */
export const signIn: Hall['signIn'] = async (endpoint, credentials) => {
  if (endpoint !== gatewayEndpoint.host) return false;
  const reply = await request(gatewayEndpoint.path, {
    method: 'POST',
    body: JSON.stringify(credentials),
  });
  return reply.ok;
};
