/*
 * Puts the simulated phone together when the page loads and hands it to the app as its shell. The
 * stored settings and the launch are read first, since they decide which platform and facilities
 * the rest is built with. The services come next, then the phone that steers them, then the panel
 * that steers the phone. The app's calls go through the shell to the services, and some of them
 * show up as reports in the panel. A restart stores its changes and reloads the page, so that all
 * of this runs again.
 */
import type { PhoneShell } from '#src/platform/phone-shell';
import { createBluetooth } from './bluetooth/adapter';
import { signIn } from './bluetooth/sign-in';
import { createCamera } from './camera';
import { createDialogs } from './dialogs';
import { encrypt, verifySignature } from './ecies';
import { element } from './element';
import { createInAppBrowser } from './in-app-browser';
import { createNativeCalls } from './native-services';
import { createNetwork } from './network';
import { createNfcReader } from './nfc/nfc-reader';
import { createScanSheet } from './nfc/scan-sheet';
import { createPanel } from './panel';
import styles from './panel.css?inline';
import { createPermission } from './permission';
import type { PhoneSimulator } from './phone-simulator';
import { createAndroidPushes, createIosPushes } from './pushes';
import { createQrScanner } from './qr-scanner';
import { announceReadiness } from './readiness';
import { createSecureStorage } from './secure-storage';
import { changeSettings, readSettings, restart, takeLaunch } from './settings';

const settings = readSettings();
/**
 * Taking the launch also removes it, so it must happen once and its result be shared by links and
 * pushes.
 */
const launch = takeLaunch();
const isAndroid = settings.platform === 'android';

// A shadow root keeps the styles of the program and of the panel apart.
const host = element('div');
const root = host.attachShadow({ mode: 'open' });
const sheet = new CSSStyleSheet();
sheet.replaceSync(styles);
root.adoptedStyleSheets = [sheet];
document.documentElement.append(host);

const network = createNetwork();
const dialogs = createDialogs(root);
/**
 * The buttons count from 1, so that 1 means "Allow"; the other button and closing the dialog both
 * refuse.
 */
const permissionFor = (name: 'camera' | 'bluetooth', question: string) =>
  createPermission(
    name,
    async () => (await dialogs.confirm(question, 'Permission', ['Allow', "Don't allow"])) === 1,
  );
/**
 * Phone and panel are declared further down. The arrow functions put off reading them until they
 * are called; naming them directly here would throw.
 */
const nfc = createNfcReader({
  isIos: !isAndroid,
  onSheet: createScanSheet(root, () => phone.cancelScan()),
  openSettings: () => panel.open(),
});
const bluetooth = createBluetooth({
  isAndroid,
  signIn,
  askToEnable: async (what) =>
    (await dialogs.confirm(`The app wants to turn on ${what}.`, 'Bluetooth', ['Allow', 'Deny'])) === 1,
  openSettings: () => panel.open(),
  permission: permissionFor('bluetooth', 'May the app find devices nearby and connect to them?'),
});
const androidPushes = createAndroidPushes(launch.push);
const iosPushes = createIosPushes(launch.push);
const browser = createInAppBrowser(root, network.isOnline, (address) =>
  panel.report('Opened outside', element('a', { href: address, target: '_blank', textContent: address })),
);
const qrScanner = createQrScanner(permissionFor('camera', 'May the app use the camera?'), () => panel.open());

/**
 * A link that comes before the app listens waits here, beginning with the one that started the
 * app. A later one replaces it.
 */
let onLink: ((address: string) => void) | undefined;
let keptLink = launch.link;

const phone: PhoneSimulator = {
  restart(changes = {}, nextLaunch) {
    // The changes must be stored before the reload, as the new page reads them when it starts. The
    // call below is the imported function, not this method.
    changeSettings(changes);
    restart(nextLaunch);
  },
  openDeepLink(address) {
    if (onLink) onLink(address);
    else keptLink = address;
  },
  // Both kinds of pushes exist on either platform, but just the one that the app can listen to is
  // fed.
  push: (push, wasTapped = false) => (isAndroid ? androidPushes : iosPushes).push(push, wasTapped),
  refreshPushToken: androidPushes.refreshToken,
  setOnline: network.setOnline,
  // The event goes to the document.
  resume: () => void document.dispatchEvent(new Event('resume')),
  scan: qrScanner.scan,
  ...nfc.controls,
  ...bluetooth.controls,
  answerConfirm: dialogs.answer,
  failPage: browser.failPage,
};
/**
 * The panel takes the finished phone, so it has to come after it.
 */
const panel = createPanel(root, phone, bluetooth);

const shell: PhoneShell = {
  platformId: settings.platform,
  device: {
    shellVersion: '1.0.0',
    manufacturer: 'Simulated',
    model: 'Simulated phone',
    platform: isAndroid ? 'Android' : 'iOS',
    platformVersion: isAndroid ? '14' : '17.4',
  },
  exec: createNativeCalls({
    APNSPlugin: iosPushes.service,
    EciesPlugin: {
      encrypt: ([key, text]) => encrypt(key as ArrayBuffer, text as ArrayBuffer),
      verifySignature: ([key, data, signature]) =>
        verifySignature(key as ArrayBuffer, data as ArrayBuffer, signature as ArrayBuffer),
    },
    HideScreenPlugin: {
      async setHideScreenInBackground([hide]) {
        panel.report('Task switcher', hide ? 'Hides the app' : 'Shows the app');
      },
    },
  }),
  plugins: [
    ...(isAndroid ? [] : ['apns-plugin.APNSPlugin']),
    'ecies-plugin.eciesPlugin',
    'hide-screen-plugin.HideScreenPlugin',
  ],
  secureStorage:
    settings.secureStorage === 'missing' ? undefined : createSecureStorage(settings.secureStorage),
  inAppBrowser: browser.facility,
  deepLinks: {
    onLink(listener) {
      onLink = listener;
      // Cleared after delivery, so that a listener set later doesn't get the same link again.
      if (keptLink) listener(keptLink);
      keptLink = undefined;
    },
  },
  androidPush: isAndroid ? androidPushes.facility : undefined,
  dialogs: { confirm: dialogs.confirm },
  ...createCamera((text) => panel.report('Camera', text)),
  qrScanner: qrScanner.facility,
  nfc: nfc.facility,
  bluetooth: bluetooth.facility,
  wakeLock: {
    acquire: async () => panel.report('Screen', 'Kept awake'),
    release: async () => panel.report('Screen', 'May go dark'),
  },
};

navigator.vibrate = (pattern) => {
  // A single number and a list both end up as a list: 200 reads "200 ms", and [200, 100] reads
  // "200, 100 ms".
  panel.report('Vibrated', `${[pattern].flat().join(', ')} ms`);
  return true;
};
window.phoneShell = shell;
window.phoneSimulator = phone;
// Comes last, so that whoever waits for "deviceready" finds the shell and the simulator in place.
announceReadiness();
