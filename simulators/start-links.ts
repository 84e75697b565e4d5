/*
 * Lists labelled addresses on the given port, most of them carrying a sample project's settings in
 * the query string. The phone entry differs from the portal one only in its host name.
 */
import { sampleProjects, toDemonstration } from './common/sample-projects';

/** Where a person may begin, for the command that serves the program. */
export function listStartLinks(port: number): [name: string, address: string][] {
  const demonstration = `?${new URLSearchParams({ ...toDemonstration().userConfig })}`;
  // Spreading `undefined` gives an empty object, so without a sample project the link would end in
  // a bare `?`.
  const portalProject = `?${new URLSearchParams({ ...sampleProjects[0]?.userConfig })}`;
  const sitesOnly = `?${new URLSearchParams({ ...sampleProjects.find(({ hasSitesOnly }) => hasSitesOnly)?.userConfig })}`;
  return [
    ['Demonstration plant', `http://localhost:${port}/${demonstration}`],
    ['Sign in through the portal', `http://localhost:${port}/${portalProject}`],
    ['A plant with sites only', `http://localhost:${port}/${sitesOnly}`],
    ['As on a phone', `http://phone.localhost:${port}/${portalProject}`],
    ['What the program reports', `http://localhost:${port}/simulated/control/monitoring`],
  ];
}
