/*
 * Serves the program's calls from simulated plants. The path yields a stage, an operation and the
 * members written into the address, and `control.answer` receives two callbacks: one that reads
 * the input and one that works out the answer. The second finds the session, takes that session's
 * plant and hands both to `answerCall`, which checks name, input, project and rights in that order
 * before the operation runs. Refusals are thrown as `ServiceError`.
 */
import { toLocationId } from '#src/model/identifiers';
import type { AccessLevel, ResourceType } from '#src/model/wire-records';
import { sleep } from '#src/shared/sleep';
import { type Control, readJson } from '../common/control';
import type { Middleware } from '../common/http';
import { answerUnder, notFound, type ReceivedRequest } from '../common/http';
import { findFault } from '../common/input-shape';
import type { SampleProject } from '../common/sample-projects';
import { demand, known, ServiceError } from '../common/service-error';
import type { Session, Sessions } from '../common/sessions';
import { allows, rightsAt, rightsFor } from './access';
import type { Call, PlantOperation } from './operation';
import { operations } from './operations';
import { cutPage } from './paging';
import type { Plant } from './plant/plant';
import { findTarget } from './resource-paths';

interface ServiceOptions {
  sessions: Sessions;
  control: Control;
  plantOf: (project: SampleProject) => Plant;
  now: () => number;
}

/** The service itself: it answers what the true one would answer, and refuses what that would refuse. */
export function createService({ sessions, control, plantOf, now }: ServiceOptions): Middleware {
  return answerUnder('/simulated/service/', async (request) => {
    const [stage = '', ...path] = request.path.split('/');
    const target = findTarget(request.method, path.join('/'), request.query);
    if (!target) return notFound;
    const { operation, members } = target;
    // A target whose name isn't in the table doesn't wait here; `answerCall` refuses it later,
    // inside `control.answer`.
    const duration = isOperation(operation) && operations[operation].duration;
    if (duration) await sleep(duration);

    return control.answer({
      operation,
      stage,
      // Members from the address are spread last, so they win over members of the same name in the
      // body.
      read: () => ({ ...readJson(request), ...members }),
      answer(input) {
        const token = String(request.headers['x-orvanta-session-token']);
        const session = findSession(sessions, token, stage, request);
        const plant = plantOf(session.project);
        const body = answerCall(operation, input, {
          plant,
          project: session.project,
          person: known(plant.people.get(session.userName), 'The user'),
          now: now(),
          origin: `http://${request.headers.host}`,
        });
        // Only the service's first version renews sessions.
        const nextToken = path[0] === 'v1' ? sessions.renew(token) : token;
        // The header goes out only when the token has changed. Renewal follows `answerCall`, so a
        // refused call leaves the token as it was.
        return nextToken === token ? { body } : { body, headers: { 'x-orvanta-session-token': nextToken } };
      },
    });
  });
}

/** Who asks: the session must be open, and its project the one that the program says it is in. */
function findSession(
  sessions: Sessions,
  token: string,
  stage: string,
  { headers }: ReceivedRequest,
): Session {
  const session = sessions.find(token);
  if (!session || session.project.userConfig.stage !== stage) {
    throw new ServiceError('AccessDeniedException', 'The session is not valid.', 'INVALID_AUTH_SESSION');
  }
  const { kelvraAccountId, projectName } = session.project.userConfig;
  // The header is compared as text, so it must have exactly this key order and no spaces.
  demand(
    headers['x-orvanta-webapp-context'] === JSON.stringify({ kelvraAccountId, projectName }),
    'The session belongs to another project.',
    'AccessDeniedException',
  );
  return session;
}

/**
 * `hasOwn` keeps inherited names such as `toString` from passing as operations.
 */
function isOperation(name: string): name is PlantOperation {
  return Object.hasOwn(operations, name);
}

function answerCall(name: string, input: Record<string, unknown>, call: Call): unknown {
  if (!isOperation(name)) throw new ServiceError('InvalidRequestException', `There is no operation ${name}.`);
  const { takes, rights, isForAll, pages, refusal, answer } = operations[name];
  const { NextToken, MaxResults, ...members } = input;
  // An operation that pages has its two paging members left out of the check; for others the whole
  // input is checked.
  const fault = findFault(pages ? members : input, takes);
  if (fault) throw new ServiceError(refusal ?? 'InvalidRequestException', fault);
  const { plant, person } = call;
  // A call without `ProjectId` means the session's own project.
  demand(
    (members.ProjectId ?? plant.project.Name) === plant.project.Name,
    'The project was not found.',
    'ResourceNotFoundException',
  );
  const granted = isForAll
    ? rightsAt(plant, person.Name, toLocationId(plant.project.RootSitePath))
    : rightsFor(plant, person.Name, members);
  // Every listed right must be granted, and the first one lacking decides the message. An empty
  // list demands nothing.
  for (const [type, level] of Object.entries(rights) as [ResourceType, AccessLevel][]) {
    demand(
      allows(granted, type, level),
      `You need ${level} access to ${type} on this site.`,
      'AccessDeniedException',
    );
  }

  const reply: Record<string, unknown> = answer(members as never, call);
  const list = pages && reply[pages.of];
  if (!pages || !Array.isArray(list)) return reply;
  // `input` still holds `NextToken` and `MaxResults`, which `members` has lost. `operation` comes
  // last so that no input member can replace it.
  const page = cutPage(list, { ...input, operation: name }, pages, refusal);
  return { ...reply, [pages.of]: page.page, NextToken: page.NextToken };
}
