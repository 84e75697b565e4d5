/*
 * Lays out the controls of the simulated phone and passes what is done with them on to the phone,
 * which the panel itself knows nothing more about than its calls. A changed setting restarts the
 * app at once, while links, pushes and codes are read from their fields when a button is pressed.
 * News comes the other way through the report, which fills the list at the bottom. The panel
 * starts hidden and is opened by its tab or by its owner.
 */
import { newGateways } from '../../common/known-devices';
import type { SimulatedBluetooth } from './bluetooth/adapter';
import { bluetoothSection } from './bluetooth/bluetooth-section';
import { element } from './element';
import { nfcSection } from './nfc/nfc-section';
import { buttons, labelled, section, select, textField } from './panel-controls';
import type { PhoneSimulator } from './phone-simulator';
import { readSettings } from './settings';

const consent = { ask: 'Asks first', allowed: 'Allowed', denied: 'Denied' };

/**
 * The outer keys must be names of phone settings and the keys of the options their values, since
 * both go unchanged into the restart.
 */
const choices = {
  platform: { label: 'Platform', options: { android: 'Android', ios: 'iOS' } },
  secureStorage: {
    label: 'Secure storage',
    options: {
      available: 'Available',
      locked: 'No screen lock',
      silent: 'Never answers',
      missing: 'Missing',
    },
  },
  camera: { label: 'Camera', options: consent },
  bluetooth: { label: 'Nearby devices', options: consent },
};

/** Drives the phone by hand. Everything that it does goes through the calls that tests use too. */
export function createPanel(root: ShadowRoot, phone: PhoneSimulator, bluetooth: SimulatedBluetooth) {
  const panel = element('aside', { className: 'panel', hidden: true, ariaLabel: 'Simulated phone' });
  const status = element('dl');
  const settings = Object.entries(choices).map(([key, { label, options }]) => {
    const choice = select(options);
    // The name leads back from the control to its setting when the panel opens.
    choice.name = key;
    choice.onchange = () => phone.restart({ [key]: choice.value });
    return { choice, field: labelled(label, choice) };
  });
  const open = () => {
    // The user's answers change settings too.
    const current: Record<string, string> = { ...readSettings() };
    // Setting a value from code fires no change event, so that opening the panel doesn't restart
    // the app.
    for (const { choice } of settings) choice.value = current[choice.name] ?? '';
    panel.hidden = false;
  };
  const close = () => {
    panel.hidden = true;
  };

  /** In a window as narrow as a phone the panel would hide what follows. */
  const makeRoom = () => {
    if (window.innerWidth < 700) close();
  };

  const link = textField('Address', 'https://…?projectId=… or …#/settings');
  const type = select({ ALARM: 'Alarm', WARNING: 'Warning', OFFLINE: 'Offline' });
  const resource = textField('About', 'The open position');
  const wasTapped = element('input', { type: 'checkbox', checked: true });
  const code = textField('QR code', 'Text in front of the camera');
  // The code on the case of the first new gateway.
  code.input.value = `GW;${newGateways[0]?.physicalId};2401`;
  const isOnline = element('input', {
    type: 'checkbox',
    checked: true,
    onchange: () => phone.setOnline(isOnline.checked),
  });
  // Made anew for each push, so that ID and date are those of the moment of sending. An empty
  // field falls back to the position in the address: at "#/positions/42" the resource becomes
  // "asset:42".
  const push = () => ({
    type: type.value,
    uuid: crypto.randomUUID(),
    date: String(Date.now()),
    origin: { resource: resource.input.value || `asset:${openPositionId()}` },
    arguments: {},
  });

  panel.append(
    element('header', {}, [
      element('h2', { textContent: 'Simulated phone' }),
      element('button', { textContent: 'Close', onclick: close }),
    ]),
    section(...settings.map(({ field }) => field)),
    section(element('label', {}, [isOnline, 'Online']), buttons({ 'Resume the app': phone.resume })),
    nfcSection(phone, makeRoom),
    bluetoothSection(bluetooth),
    section(
      link.field,
      buttons({
        'Open link': () => phone.openDeepLink(link.input.value),
        'Start the app with it': () => phone.restart({}, { link: link.input.value }),
      }),
    ),
    section(
      labelled('Push', type),
      resource.field,
      element('label', {}, [wasTapped, 'Tapped by the user']),
      buttons({
        'Send push': () => phone.push(push(), wasTapped.checked),
        'Start the app with it': () => phone.restart({}, { push: push() }),
        'Renew token': phone.refreshPushToken,
      }),
    ),
    section(
      code.field,
      buttons({
        Scan() {
          makeRoom();
          phone.scan(code.input.value);
        },
      }),
    ),
    status,
  );
  root.append(
    element('button', { className: 'tab', onclick: open }, [element('span', { textContent: 'Phone' })]),
    panel,
  );

  // One entry for each name, in the order of their first report.
  const entries = new Map<string, HTMLElement>();
  return {
    open,
    /** Tells what the app has asked of the phone last. */
    report(name: string, content: Node | string) {
      // A later report under the same name replaces the content in its old place instead of adding
      // a line.
      let entry = entries.get(name);
      if (!entry) {
        entry = element('dd');
        entries.set(name, entry);
        status.append(element('dt', { textContent: name }), entry);
      }
      entry.replaceChildren(content);
    },
  };
}

function openPositionId(): string {
  // The ID ends at the next slash, question mark or hash: "#/positions/a%20b/history" gives "a b".
  // On other pages nothing matches and the ID is empty.
  const [, id = ''] = /^#\/positions\/([^/?#]+)/.exec(window.location.hash) ?? [];
  return decodeURIComponent(id);
}
