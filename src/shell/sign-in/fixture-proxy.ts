import { buildSettings } from '#src/model/build-settings';
import { answerRequests } from '#src/service/fixture-fetch';

const startReply = {
  RedirectUrl: 'https://portal.example/',
  Parameters: { state: 's 1' },
  Method: 'OIDC',
  CSRFToken: 'csrf',
  ProjectConfig: JSON.stringify({ projectStyle: { id: buildSettings.partnerProjectStyleId } }),
};

type Replies = Partial<Record<string, () => Response | Promise<Response>>>;

/** A sign-in proxy that lets everyone in, but for the replies that the test has of its own. */
export function startFixtureProxy(replies: Replies = {}) {
  const calls = answerRequests({
    StartSSOFederation: () => Response.json(startReply),
    FinishSSOFederation: () => Response.json({ SessionToken: 'secret' }),
    ...replies,
  });
  return {
    callsOf: (name: string) => calls.filter((call) => call.name === name),
    /** What was reported of how far the sign-in got. */
    usageEvents: () => calls.filter(({ name }) => name === 'log').map(({ body }) => body.message),
  };
}

export function startReplyWith(projectConfig: object) {
  return () => Response.json({ ...startReply, ProjectConfig: JSON.stringify(projectConfig) });
}
