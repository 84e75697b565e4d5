/*
 * Joins the simulated services into one middleware that a server can use. They work together
 * through what is created here once and handed to several of them: the plants, the sessions, the
 * sign-in attempts and the control. Plants come into being when a project is first asked for, and
 * all times come from the `now` that the caller may replace.
 */
import { createControl } from './common/control';
import type { Middleware } from './common/http';
import { inTurn } from './common/http';
import type { SampleProject } from './common/sample-projects';
import { createSessions } from './common/sessions';
import { createConsole } from './console/console';
import { createMonitoring } from './monitoring/monitoring';
import { createPortal } from './portal/portal';
import { createSignInAttempts } from './portal/sign-in-attempts';
import { createSignInProxy } from './portal/sign-in-proxy';
import { createAlarms } from './service/alarms';
import { createGatewayEndpoint } from './service/gateway-endpoint';
import { createImageStore } from './service/image-store';
import { createPlant } from './service/plant/create-plant';
import type { Plant } from './service/plant/plant';
import { createService } from './service/service';
import { createUsageLog, createWebAppFiles } from './service/web-app';

/** Everything that the program talks to over the network. */
export function createBackend(now: () => number = Date.now): Middleware {
  // Keyed by project id. Alarms, images and gateways get the map itself, so they can see plants
  // added after they were created.
  const plants = new Map<string, { project: SampleProject; plant: Plant }>();
  // Creates a project's plant on first use and returns the same one afterwards. A later call with
  // the same id but another name still gets the first plant, so changes made to it last as long as
  // this backend.
  const plantOf = (project: SampleProject) => {
    const { projectId, projectName } = project.userConfig;
    const known = plants.get(projectId) ?? {
      project,
      plant: createPlant({ ...project, projectName }, now()),
    };
    plants.set(projectId, known);
    return known.plant;
  };
  const sessions = createSessions(now);
  const attempts = createSignInAttempts(now);
  const control = createControl();

  return inTurn([
    // These two answer for their own parts of the control.
    createMonitoring(control, now),
    createAlarms(plants, now),
    control.middleware,
    createSignInProxy({ sessions, attempts, control }),
    createPortal({ attempts, peopleOf: (project) => plantOf(project).people }),
    createService({ sessions, control, plantOf, now }),
    createImageStore(plants),
    createGatewayEndpoint(plants, now),
    createWebAppFiles(control),
    createUsageLog(control),
    createConsole(control, now),
  ]);
}
