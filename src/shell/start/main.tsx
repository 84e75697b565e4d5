import '#src/widgets/kit-theme.css';
import './global-styles.css';
import { getPhoneShell, isPhoneShell } from '#src/platform/phone-shell';
import { installPluginBridges } from '#src/platform/plugins/plugin-bridges';
import { startMonitoring } from '#src/telemetry/monitoring/start-monitoring';
import { bootstrap } from './bootstrap';
import { patchDomRemoval } from './dom-guard';

patchDomRemoval();
installPluginBridges(getPhoneShell());

if (isPhoneShell()) {
  // Nothing of the phone can be used before.
  document.addEventListener('deviceready', start, { once: true });
} else {
  start();
  unregisterServiceWorker();
}

async function start() {
  await bootstrap();
  await startMonitoring();
}

/** An earlier version installed a service worker, which would go on serving that version's files. */
async function unregisterServiceWorker() {
  try {
    const registration = await navigator.serviceWorker?.ready;
    await registration?.unregister();
  } catch (error) {
    console.error(String(error));
  }
}
