/*
 * Runs the program's real client code against the simulated service in a test. It starts an HTTP
 * server on a free port, enters its address in the build settings and only then creates the store.
 * The returned object drives the program: configure picks a project, signIn goes through the whole
 * portal exchange and leaves the session token in the store, and stop ends the server.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { vi } from 'vitest';
import { buildSettings } from '#src/model/build-settings';
import type { UserConfig } from '#src/model/project-identity';
import { finishSsoFederationRequest, startSsoFederationRequest } from '#src/service/requests/sign-in';
import { updateAuthIdentity } from '#src/store/slices/identity';
import { updateUserConfig } from '#src/store/slices/user-config';
import { getStore } from '#src/store/store';
import { createBackend } from './backend';
import { sampleProjects, toDemonstration } from './common/sample-projects';

/** The program's own client, without its screens, beside the simulated service. */
export async function startProgram(now?: () => number) {
  const backend = createBackend(now);
  const server = createServer((request, response) => {
    // Reached when no simulator answers: 500 with the error's text if one failed, otherwise 404.
    backend(request, response, (error) => response.writeHead(error ? 500 : 404).end(String(error)));
  });
  // Port 0 lets the system choose a free port, which is known only once the server listens, so the
  // address can't be built earlier.
  await new Promise<void>((resolve) => server.listen(0, 'localhost', resolve));
  const address = `http://localhost:${(server.address() as AddressInfo).port}`;
  for (const [stage, endpoints] of Object.entries(buildSettings.stageEndpointTable)) {
    // Adds a region "local" to every stage of the shared settings object, so a later start in the
    // same module instance replaces the address of an earlier one.
    endpoints.regions.local = {
      apiEndpoint: `${address}/simulated/service/${stage}`,
      auth: { proxyEndpoint: `${address}/simulated/sign-in/${stage}` },
    };
  }
  // Stands in for the browser's storage, which reads as empty and keeps nothing. It is in place
  // before the store is created.
  vi.stubGlobal('localStorage', { getItem: () => null, setItem: () => {} });
  vi.spyOn(console, 'info').mockReturnValue();
  const store = await getStore();

  return {
    address,
    store,

    /** Sets the program up for a project; without a name for the demonstration. */
    configure(projectName?: string): UserConfig {
      // An unknown name also ends at the demonstration, without an error.
      const project = sampleProjects.find(({ userConfig }) => userConfig.projectName === projectName);
      const { userConfig } = project ?? toDemonstration();
      store.dispatch(updateUserConfig(userConfig));
      return userConfig;
    },

    async signIn(projectName: string, userName: string): Promise<string> {
      // Called through "this", as is choose below, so signIn breaks if it is taken off the object.
      // Configuring comes first because the requests then run with the chosen project in the
      // store.
      const { projectId: ProjectId, kelvraAccountId: KelvraAccountId } = this.configure(projectName);
      const { data } = await startSsoFederationRequest({ ProjectId, KelvraAccountId }).doRequest();
      const { Method = '', CSRFToken = '', Parameters = {} } = data;
      // The state ties the choice to the sign-in just started; what the portal sends back is
      // handed on unchanged to finish it.
      const AuthParameters = await this.choose(Parameters.state, userName);
      const request = { ProjectId, KelvraAccountId, Method, CSRFToken, AuthParameters };
      const { SessionToken = '' } = (await finishSsoFederationRequest(request).doRequest()).data;
      store.dispatch(updateAuthIdentity({ sessionToken: SessionToken }));
      return SessionToken;
    },

    /** Presses a button of the portal's page and returns what it sends back. */
    async choose(state = '', choice = ''): Promise<Record<string, string>> {
      const body = new URLSearchParams({ state, choice });
      // The redirect isn't followed, since its location holds the result: "?a=1&b=2" becomes { a:
      // '1', b: '2' }. An answer without a location makes the URL constructor throw.
      const answer = await fetch(`${address}/simulated/portal`, { method: 'POST', body, redirect: 'manual' });
      return Object.fromEntries(new URL(answer.headers.get('location') ?? '').searchParams);
    },

    stop() {
      // Connections kept alive by fetch would otherwise hold the server open after close.
      server.closeAllConnections();
      server.close();
    },
  };
}
