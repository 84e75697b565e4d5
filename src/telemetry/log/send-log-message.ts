import { appConfig } from '#src/model/app-config';
import { buildSettings } from '#src/model/build-settings';
import { isCustomBuildVersion } from '#src/platform/platform-info';
import { serviceClient } from '#src/service/clients';
import { jsonHeaders } from '#src/service/headers';
import { collectLogContext } from './log-context';

/** How far people get with a sign-in. The service counts these, with or without a session. */
export interface UsageEvent {
  type: string;
  params: Record<string, string | undefined>;
}

/** Tries once. A failure costs the event and nothing else. */
export async function sendLogMessage(event: UsageEvent): Promise<void> {
  try {
    const { stage = 'prod', ...context } = await collectLogContext();
    const message = { ...event, context };
    if (isCustomBuildVersion()) {
      console.info('Events are not sent by default for custom builds.', JSON.stringify(message));
    } else if (stage !== 'mock') {
      const endpoints = buildSettings.stageEndpointTable[stage];
      if (!endpoints) throw new Error(`The stage ${stage} takes no events`);
      const options = { headers: jsonHeaders, timeout: appConfig.timeOut };
      await serviceClient({ ...options, url: `${endpoints.log}/log`, method: 'post', body: { message } });
    }
  } catch {
    console.error('Failed to send a log message.');
  }
}
