/** The console's one session, as its pages tell it and its services check it. */
export const consoleSession = {
  accountId: '000000000001',
  sessionQRID: 'qrid:kelvra:roles::000000000001:user/reliability',
  sessionId: 'session-1',
  sessionDifferentiator: 'ab',
  // Signed, but nobody here has the key. Its second part names the differentiator.
  identityToken: `header.${btoa(JSON.stringify({ sessionDiff: 'ab' }))}.signature`,
  accountAlias: 'norholm',
  displayName: 'Reliability',
  infrastructureRegion: 'north-1',
  vpc: {},
};

export const csrfToken = 'console-csrf-token';

/** The path under which the services answer, on the page's own origin. */
export const consolePath = '/simulated/console';
