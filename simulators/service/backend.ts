/*
 * Puts the simulated network together: it creates the state that the parts share, hands it to them
 * and joins their handlers into one middleware. Sessions, sign-in attempts, control and plants
 * exist once per call, so what one part records the others can find. All of it lives in memory and
 * begins empty with each new backend.
 */
import { createPortal } from '../portal/portal';
import type { SampleProject } from '../portal/sample-projects';
import { createSignInAttempts } from '../portal/sign-in-attempts';
import { createSignInProxy } from '../portal/sign-in-proxy';
import type { Middleware } from '../world';
import { createControl } from './control';
import { inTurn } from './http';
import { createImageStore } from './image-store';
import { createPlant } from './plant/create-plant';
import type { Plant } from './plant/plant';
import { createService } from './service';
import { createSessions } from './sessions';
import { createUsageLog, createWebAppFiles } from './web-app';

/** Everything that the program talks to over the network. */
export function createBackend(now: () => number = Date.now): Middleware {
  // Keyed by project id and filled as projects are first used. The image store gets the map itself
  // and so sees plants that are added later.
  const plants = new Map<string, { project: SampleProject; plant: Plant }>();
  const plantOf = (project: SampleProject) => {
    const { projectId, projectName } = project.userConfig;
    // A plant is created at the first request for its project and kept from then on, so changes
    // made to it last. Creating it each time would lose them.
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
    control.middleware,
    createSignInProxy({ sessions, attempts, control }),
    createPortal({ attempts, plantOf }),
    createService({ sessions, control, plantOf, now }),
    createImageStore(plants),
    createWebAppFiles(control),
    createUsageLog(control),
  ]);
}
