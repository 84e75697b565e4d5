import { vi } from 'vitest';
import { buildSettings } from '#src/model/build-settings';

interface ProxyCall {
  operation: string;
  body: Record<string, unknown>;
}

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
  const calls: ProxyCall[] = [];
  const answers: Replies = {
    StartSSOFederation: () => Response.json(startReply),
    FinishSSOFederation: () => Response.json({ SessionToken: 'secret' }),
    ...replies,
  };
  vi.spyOn(window, 'fetch').mockImplementation(async (input, options) => {
    const request = new Request(input, options);
    const operation = request.url.split('/').at(-1) ?? '';
    if (request.method === 'POST') calls.push({ operation, body: await request.json() });
    return answers[operation]?.() ?? Response.json({});
  });
  return {
    callsOf: (operation: string) => calls.filter((call) => call.operation === operation),
    /** What was reported of how far the sign-in got. */
    usageEvents: () => calls.filter(({ operation }) => operation === 'log').map(({ body }) => body.message),
  };
}

export function startReplyWith(projectConfig: object) {
  return () => Response.json({ ...startReply, ProjectConfig: JSON.stringify(projectConfig) });
}
