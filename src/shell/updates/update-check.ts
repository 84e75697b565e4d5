/*
 * Fetches static-config.json from the host of a stage and weighs the running version against the
 * two versions it names for this platform. The result is an offer, undefined when there is nothing
 * to offer, or a rejection when the request or the policy fails. The same comparison serves
 * elsewhere to tell whether an update has arrived.
 */
import { appConfig } from '#src/model/app-config';
import { buildSettings } from '#src/model/build-settings';
import type { Stage } from '#src/model/enumerations';
import { isAndroid, isIos } from '#src/platform/phone-shell';
import { getShortAppVersion, isCustomBuildVersion } from '#src/platform/platform-info';
import { jsonHeaders } from '#src/service/headers';
import { compareVersions } from '#src/shared/versions';

export interface UpdateOffer {
  newVersion: string;
  /** It can be put off, but not declined. */
  isMandatory: boolean;
}

interface StaticConfig {
  updates?: Partial<Record<'android' | 'ios' | 'browser', { recommended?: unknown; mandatory?: unknown }>>;
}

/** Asks the web app's host whether this version is still good enough. Rejects when no answer can be read. */
export async function checkForUpdate(stage: Stage = 'prod'): Promise<UpdateOffer | undefined> {
  if (isCustomBuildVersion()) {
    console.info('This is a custom build, thus we skip the in app update feature.');
    return undefined;
  }
  const base = buildSettings.stageEndpointTable[stage]?.app;
  if (base === undefined) return undefined;

  // Slashes at the end of the base are dropped so that the path has exactly one; no-cache makes
  // the browser ask the host again before it uses a stored copy.
  const response = await fetch(`${base.replace(/\/+$/, '')}/static-config.json`, {
    headers: jsonHeaders,
    cache: 'no-cache',
    signal: AbortSignal.timeout(appConfig.timeOut),
  });
  if (!response.ok) throw new Error(`Status ${response.status}`);
  const { updates }: StaticConfig = await response.json();
  const policy = updates?.[platformName()];
  if (!policy) return undefined;

  const { mandatory, recommended } = policy;
  // Both versions must be readable, even where the mandatory one alone would decide.
  if (!isVersion(mandatory) || !isVersion(recommended)) throw new Error('The policy lacks a version');
  // The mandatory version goes first: 1.0.9999 with 1.0.10000 mandatory and 1.1.0 recommended is
  // offered 1.0.10000, not the higher one.
  if (!isTargetVersionReached(mandatory)) return { newVersion: mandatory, isMandatory: true };
  if (!isTargetVersionReached(recommended)) return { newVersion: recommended, isMandatory: false };
  return undefined;
}

/** Whether the program that runs is of this version or a later one. */
export function isTargetVersionReached(target: unknown): boolean {
  // An equal version counts as reached; a target that can't be read never does.
  return isVersion(target) && compareVersions(getShortAppVersion(), target) >= 0;
}

function isVersion(text: unknown): text is string {
  return typeof text === 'string' && /^\d+(\.\d+)*$/.test(text);
}

export function platformName() {
  if (isAndroid()) return 'android';
  return isIos() ? 'ios' : 'browser';
}
