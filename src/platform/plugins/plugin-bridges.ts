import type { PhoneShell } from '../phone-shell';
import { installApnsPlugin } from './apns-plugin/apns-plugin';
import { installEciesPlugin } from './ecies-plugin/ecies-plugin';
import { installHideScreenPlugin } from './hide-screen-plugin/hide-screen-plugin';

/** Puts the page's half of each native plugin that the phone app has on the window. A browser gets none. */
export function installPluginBridges(shell: PhoneShell | undefined) {
  for (const [id, install] of Object.entries(bridges)) {
    if (shell?.plugins?.includes(id)) install(shell);
  }
}

const bridges: Record<string, (shell: PhoneShell) => void> = {
  'apns-plugin.APNSPlugin': installApnsPlugin,
  'ecies-plugin.eciesPlugin': installEciesPlugin,
  'hide-screen-plugin.HideScreenPlugin': installHideScreenPlugin,
};
