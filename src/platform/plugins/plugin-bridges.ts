import type { PhoneShell } from '../phone-shell';
import { installApnsPlugin } from './apns-plugin/apns-plugin';
import { installEciesPlugin } from './ecies-plugin/ecies-plugin';
import { installHideScreenPlugin } from './hide-screen-plugin/hide-screen-plugin';

/**
 * Puts the page's half of each native plugin that the phone app has on the window, unless the app has done so
 * itself. A browser gets none.
 */
export function installPluginBridges(shell: PhoneShell | undefined) {
  for (const { id, name, install } of bridges) {
    if (shell?.plugins?.includes(id) && !window[name]) install(shell);
  }
}

const bridges = [
  { id: 'apns-plugin.APNSPlugin', name: 'apnsPlugin', install: installApnsPlugin },
  { id: 'ecies-plugin.eciesPlugin', name: 'eciesPlugin', install: installEciesPlugin },
  { id: 'hide-screen-plugin.HideScreenPlugin', name: 'hideScreenPlugin', install: installHideScreenPlugin },
] as const;
