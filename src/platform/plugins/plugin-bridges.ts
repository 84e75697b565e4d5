import type { PhoneShell } from '../phone-shell';
import { installApnsPlugin } from './apns-plugin/apns-plugin';
import { installEciesPlugin } from './ecies-plugin/ecies-plugin';
import { installHideScreenPlugin } from './hide-screen-plugin/hide-screen-plugin';

/**
 * The page's half of each native plugin of the app, by the plugin's identifier. The phone app installs those
 * of its plugins when it starts, before the program loads; in a browser nobody does.
 */
export const pluginBridges: Record<string, (shell: PhoneShell) => void> = {
  'apns-plugin.APNSPlugin': installApnsPlugin,
  'ecies-plugin.eciesPlugin': installEciesPlugin,
  'hide-screen-plugin.HideScreenPlugin': installHideScreenPlugin,
};
