/*
 * Runs a real HTTP server on this machine, so that tests of the client cover its addresses,
 * headers and broken connections. Starting it enters its address in the build settings under the
 * stage and region of `userConfig`, which is how the client finds it. A test then calls `signIn`
 * with its answers, sends requests through the client and reads `received`; `stop` ends the
 * server.
 */
import { createServer, type IncomingHttpHeaders, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { vi } from 'vitest';
import { buildSettings } from '#src/model/build-settings';
import type { UserConfig } from '#src/model/project-identity';
import { updateAuthIdentity } from '#src/store/slices/identity';
import { updateUserConfig } from '#src/store/slices/user-config';
import { getStore } from '#src/store/store';

interface ReceivedRequest {
  method?: string;
  path?: string;
  headers: IncomingHttpHeaders;
  body: string;
}

export interface Answer {
  status?: number;
  headers?: Record<string, string>;
  /** Sent as JSON, a text as it is. */
  body?: unknown;
  /** Sends nothing, but ends the connection. */
  isCutOff?: boolean;
  /** Sends nothing at all. */
  isSilent?: boolean;
}

/**
 * Stage and region have to be the keys under which `startFixtureService` enters its endpoints, or
 * the lookup finds none.
 */
export const userConfig: UserConfig = {
  kelvraAccountId: '123456789012',
  projectName: 'mill',
  projectId: 'p-1',
  region: 'here',
  stage: 'beta',
};

/** A service on a port of this machine for the tests of the client, which signs in to it. */
export async function startFixtureService() {
  const received: ReceivedRequest[] = [];
  // Read anew for each request, so `signIn` can exchange it while the server runs.
  let answer: (request: ReceivedRequest) => Answer | Promise<Answer> = () => ({});

  const server = createServer(async (request, response) => {
    const chunks: Buffer[] = [];
    // The pieces are joined as bytes before they become text, since a character may be split
    // between two of them.
    for await (const chunk of request) chunks.push(chunk);
    const { method, url, headers } = request;
    const entry = { method, path: url, headers, body: Buffer.concat(chunks).toString() };
    // Recorded before the answer is awaited, so a request can be seen even if it never gets a
    // reply.
    received.push(entry);
    send(response, await answer(entry));
  });
  // Port 0 lets the system choose a free one, which is known only once the server listens.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));

  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  // One address ends in a slash and the other doesn't, while `getRequestUrl` should join both
  // alike: "fes:v1/ListSites" leads to "/service/v1/ListSites".
  const region = { apiEndpoint: `${address}/service/`, auth: { proxyEndpoint: `${address}/sign-in` } };
  buildSettings.stageEndpointTable.beta = { app: address, log: address, regions: { here: region } };

  vi.stubGlobal('localStorage', { getItem: () => null, setItem: () => {} });
  vi.spyOn(console, 'info').mockReturnValue();
  const store = await getStore();

  return {
    received,
    store,
    /** Starts a test anew: signed in, with an empty store. */
    signIn(answerWith: typeof answer) {
      answer = answerWith;
      // Emptied in place, because the tests hold this very array.
      received.length = 0;
      store.dispatch(updateUserConfig(userConfig));
      store.dispatch(updateAuthIdentity({ sessionToken: 'token-1' }));
    },
    stop() {
      // `close` alone would wait for open connections, such as that of a silent answer.
      server.closeAllConnections();
      server.close();
    },
  };
}

function send(response: ServerResponse, { status = 200, headers, body = {}, isCutOff, isSilent }: Answer) {
  if (isSilent) return;
  if (isCutOff) {
    // Without even a status line the client sees a lost connection, not a refusal.
    response.destroy();
    return;
  }
  response.writeHead(status, headers).end(typeof body === 'string' ? body : JSON.stringify(body));
}
