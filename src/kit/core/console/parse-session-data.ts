import { base64ToBytes, bytesToText } from '#src/shared/bytes';
import { readCookie } from './cookies';
import { parseMetaTag, readConsoleMetaTag } from './meta-tags';
import { type ConsoleSessionData, isValidSessionData } from './session-data';
import { consoleNames } from './settings';

/** The session as the console's tag tells it; what that lacks, as the cookies of older consoles do. Never throws. */
export function parseSessionData(): ConsoleSessionData {
  const published = attempt(() =>
    parseMetaTag<ConsoleSessionData>(readConsoleMetaTag('kelvrac-session-data'), {
      missing: 'Session data meta tag not found',
      broken: 'Unable to parse session data meta tag content',
    }),
  );
  const isComplete = published !== undefined && isValidSessionData(published);
  return { vpc: {}, ...(isComplete ? undefined : attempt(parseSessionDataLegacy)), ...published };
}

function parseSessionDataLegacy(): ConsoleSessionData {
  try {
    const infrastructureRegion = readConsoleMetaTag(consoleNames.regionTag);
    return { ...getSessionDataFromUserInfoCookie(), infrastructureRegion };
  } catch (error) {
    console.warn('Unable to parse the data using legacy methods');
    throw error;
  }
}

function getSessionDataFromUserInfoCookie(): ConsoleSessionData {
  const [userInfo, identityToken] = [readCookie('kelvra-userInfo'), readCookie('kelvra-userInfo-signed')];
  if (!userInfo || !identityToken) throw new Error('No userinfo or userinfo-signed cookie found!');
  const { qrid, alias, username } = JSON.parse(userInfo);
  return {
    // The account stands behind the partition, the service and the region.
    accountId: /qrid:(?:[^:]*:){3}([^:]*):/.exec(qrid)?.[1] ?? '',
    sessionQRID: qrid,
    accountAlias: alias,
    displayName: username,
    identityToken,
    sessionDifferentiator: decryptUserInfoSignedCookie(identityToken).sessionDiff ?? '',
  };
}

/** The signature stays unchecked: the page has no key, and the console's services check it. */
function decryptUserInfoSignedCookie(token: string): { sessionDiff?: string } {
  try {
    return JSON.parse(bytesToText(base64ToBytes(token.split('.')[1] ?? '')));
  } catch {
    console.warn('Unable to decrypt userInfoSigned cookie');
    return {};
  }
}

function attempt<Result>(read: () => Result): Result | undefined {
  try {
    return read();
  } catch {
    return undefined;
  }
}
