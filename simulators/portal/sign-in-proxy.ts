/*
 * Serves the sign-in operations that the program calls before it has a session. Starting one finds
 * the project, begins an attempt and replies with the portal's address and the parameters to take
 * there; finishing it lets the attempt store check the answer and then opens a session; revoking
 * ends that session. A request passes from the path, which names stage and operation, through a
 * check of its input's shape to the operation's answer. Attempts and sessions are shared with the
 * other simulators through the options.
 */
import type { ServiceOperations, ServiceReply, ServiceRequest } from '#src/model/wire-operations';
import { type Control, readJson } from '../common/control';
import type { Middleware } from '../common/http';
import { answerUnder, notFound } from '../common/http';
import { findFault, type InputShape } from '../common/input-shape';
import { findProject, type SampleProject } from '../common/sample-projects';
import { demand, known, ServiceError } from '../common/service-error';
import type { Sessions } from '../common/sessions';
import { type SignInAttempts, signInMethod } from './sign-in-attempts';

interface ProxyOptions {
  sessions: Sessions;
  attempts: SignInAttempts;
  control: Control;
}

/**
 * Picks the operations whose names contain SSO. The mapped type below asks for an entry for each,
 * so a new one in ServiceOperations does not compile until it is handled here.
 */
type SignInOperation = Extract<keyof ServiceOperations, `${string}SSO${string}`>;
type ProxyOperations = {
  [Name in SignInOperation]: {
    /**
     * The shape that the input is checked against before the answer function sees it.
     */
    takes: InputShape<ServiceRequest<Name>>;
    answer: (input: ServiceRequest<Name>, caller: { stage: string; host: string }) => ServiceReply<Name>;
  };
};

/** Trades a sign-in at the portal for a session token. */
export function createSignInProxy({ sessions, attempts, control }: ProxyOptions): Middleware {
  const operations: ProxyOperations = {
    StartSSOFederation: {
      takes: { ProjectId: 'id', KelvraAccountId: 'id' },
      answer({ ProjectId, KelvraAccountId }, { stage, host }) {
        // Stage, project and account together decide the project. An unknown or locked one is
        // refused before an attempt begins.
        const project = known(
          findProject(stage, ProjectId, KelvraAccountId),
          'The project',
          'ResourceNotFoundException',
        );
        if (project.isLocked) {
          throw new ServiceError('AccessDeniedException', 'The key refuses.', 'LOCKARA_ACCESS_DENIED');
        }
        // The return address is worked out before begin runs, so a host that is refused leaves no
        // attempt behind. The same address goes out as redirect_uri, which the portal compares
        // with the one stored.
        const { csrfToken, state, returnAddress } = attempts.begin(project, toReturnAddress(host, project));
        return {
          RedirectUrl: `http://${host}/simulated/portal`,
          Parameters: {
            client_id: 'vantorix',
            response_type: 'code',
            scope: 'openid profile',
            redirect_uri: returnAddress,
            state,
          },
          ProjectConfig:
            typeof project.projectConfig === 'object'
              ? JSON.stringify(project.projectConfig)
              : project.projectConfig,
          Method: signInMethod,
          CSRFToken: csrfToken,
        };
      },
    },
    FinishSSOFederation: {
      takes: {
        ProjectId: 'id',
        KelvraAccountId: 'id',
        Method: 'id',
        CSRFToken: 'id',
        AuthParameters: 'record',
      },
      // The attempt store throws on a wrong answer, so no session is opened unless its checks have
      // passed.
      answer: (request) => ({ SessionToken: sessions.open(attempts.finish(request)) }),
    },
    RevokeSSOSession: {
      takes: { ProjectId: 'id', KelvraAccountId: 'id', SessionToken: 'id' },
      // The session token alone decides what is revoked; the project and account are only checked
      // for their shape.
      answer({ SessionToken }) {
        sessions.revoke(SessionToken);
        return {};
      },
    },
  };
  // Looks at own properties only, so that an inherited name such as toString does not count as an
  // operation. The default covers a path with too few parts.
  const isOperation = (name = ''): name is SignInOperation => Object.hasOwn(operations, name);

  return answerUnder('/simulated/sign-in/', async (request) => {
    // A path such as mock/v1/StartSSOFederation gives the stage, the version and the operation in
    // this order.
    const [stage = '', version, operation] = request.path.split('/');
    if (request.method !== 'POST' || version !== 'v1' || !isOperation(operation)) return notFound;
    const { takes, answer } = operations[operation];
    return control.answer({
      operation,
      stage,
      isSecret: true,
      read: () => readJson(request),
      answer(input) {
        // This check has to come before the answer: the cast below silences the compiler, which
        // cannot tie the input to an operation chosen at run time.
        const fault = findFault(input, takes);
        if (fault) throw new ServiceError('ValidationException', fault);
        return { body: answer(input as never, { stage, host: request.headers.host ?? '' }) };
      },
    });
  });
}

/**
 * Anchored at both ends, with an optional port: phone.localhost:5173 matches, localhost.example
 * does not.
 */
const ownHosts = /^(phone\.|sign-in\.)?(localhost|127\.0\.0\.1)(:\d+)?$/;

/** The page that asked; a phone that asked through the system browser gets its answer by way of the web app. */
function toReturnAddress(host: string, { projectConfig }: SampleProject): string {
  demand(ownHosts.test(host), 'No answer may be sent to this host.', 'ValidationException');
  const isSystemBrowser = typeof projectConfig === 'object' && projectConfig.switchToSystemBrowser;
  return `http://${isSystemBrowser ? host.replace(/^phone\./, '') : host}/`;
}
