/*
 * Plays the dialog for adding a gateway in a real browser against a simulated gateway and service,
 * then checks its two forms for network details on their own. Tests of the whole dialog go through
 * `openDialog`, which fakes the timers, and move on with `hurryUntil` and `choose`. The forms are
 * rendered directly and run on real time. The signed-in store and the shared `bleClient` are
 * renewed before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, fixtureHall, signInToFixture } from '#src/context/fixture-program';
import { getHistory } from '#src/routing/hash-history';
import { setGettingStartedState } from '#src/store/slices/user-settings';
import { BleClient, bleClient } from '../../bluetooth/ble-client';
import { startFixtureHall } from '../fixture-hall';
import type { WifiNetwork } from '../protocol/gateway-protocol';
import { AddGatewayModal } from './add-gateway-modal';
import { StaticIpConfigModal } from './static-ip-config-modal';
import { WifiCredentialsModal } from './wifi-credentials-modal';

const options = { wrapper: FixtureProgram };
const button = (name: string) => page.getByRole('button', { name });
const connect = () => page.getByRole('button', { name: 'Connect', exact: true });
let store: ReturnType<typeof signInToFixture>;

beforeEach(() => {
  store = signInToFixture();
  // The dialog's code holds on to this one shared object, so its fields are overwritten instead of
  // the object being replaced. Otherwise a successful initialization would carry over, and
  // `initialize` would return without asking the new simulated adapter.
  Object.assign(bleClient, new BleClient());
});
afterEach(() => void vi.useRealTimers());

/** Lets the gateway's seconds pass quickly until the condition holds. */
function hurryUntil(condition: () => unknown) {
  return vi.waitUntil(
    () => {
      // Each look moves the clock by 150 ms first, so a wait of 5 seconds is over after at most 34
      // looks.
      vi.advanceTimersByTime(150);
      return condition();
    },
    { interval: 1, timeout: 14_000 },
  );
}

async function openDialog(platformId?: 'ios', isBluetoothOn = true) {
  // The timers are faked before the hall starts and the dialog renders, so that what they schedule
  // falls under the fast clock. Only these four functions are replaced, and the clock also keeps
  // pace with real time, so clicks and rendering go on normally between the jumps.
  vi.useFakeTimers({
    toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
    shouldAdvanceTime: true,
  });
  const hall = startFixtureHall(platformId);
  hall.setBluetooth(isBluetoothOn);
  const onDismiss = vi.fn();
  const { unmount } = await render(
    <AddGatewayModal locationId={fixtureHall.Id} onDismiss={onDismiss} />,
    options,
  );
  return { ...hall, onDismiss, unmount };
}

async function choose(name: string) {
  // A click alone would wait for the button at normal speed; this brings it up on the fast clock
  // first.
  await hurryUntil(() => button(name).query());
  await button(name).click();
}

test('an iPhone without Bluetooth is led to its settings, and who gives up is led back to the guide', async () => {
  store.dispatch(setGettingStartedState('EXECUTE_STEP1'));
  const { facility, onDismiss } = await openDialog('ios', false);
  const openSettings = vi.spyOn(facility, 'openSettings');
  await choose('Open Bluetooth settings');
  // The client can open two pages. With Bluetooth merely switched off it has to be this one and
  // not the app's own page, "app-bluetooth".
  expect(openSettings).toHaveBeenCalledWith('bluetooth');
  await button('Cancel').click();
  await expect.poll(() => onDismiss).toHaveBeenCalledOnce();
  expect(store.getState().userSettings.gettingStartedState).toBe('SHOW');
});

test('a dialog that goes away takes its registration along, and closes no other', async () => {
  const { service, onDismiss, unmount } = await openDialog();
  await choose('QG1B012');
  await hurryUntil(() => button('Manual').query());
  // Seeing the record here gives the later wait for an empty service its meaning: the registration
  // existed and was taken back.
  expect(service.records.size).toBe(1);
  await unmount();
  await hurryUntil(() => service.records.size === 0);
  expect(onDismiss).not.toHaveBeenCalled();
});

test('Cancel closes at once, also when the gateway answers no more', async () => {
  const { service, onDismiss, setBluetoothTrouble } = await openDialog();
  await choose('QG1B012');
  await hurryUntil(() => button('Manual').query());
  // The trouble begins only once the gateway is connected, so the dialog gets this far in the
  // ordinary way and then meets silence.
  setBluetoothTrouble({ silent: ['read', 'write', 'disconnect'] });
  await button('Cancel').click();
  // The clock isn't hurried before this check, so closing can't be waiting for a request to time
  // out. The same check after the record has gone shows that the tidying up in the background
  // doesn't dismiss a second time.
  expect(onDismiss).toHaveBeenCalledOnce();
  await hurryUntil(() => service.records.size === 0);
  expect(onDismiss).toHaveBeenCalledOnce();
});

test('Back closes the question about the network, and leaves the gateway connected', async () => {
  getHistory().push('/gateways#addGateway');
  const { service, onDismiss } = await openDialog();
  await choose('QG1B012');
  await choose('Manual');
  await expect.element(connect()).toBeVisible();
  window.history.back();
  await expect.element(connect()).not.toBeInTheDocument();
  await expect.element(button('Manual')).toBeVisible();
  // Back may use up only the step that the question added: the dialog's own hash and the gateway's
  // record must both still be there.
  expect([getHistory().location.hash, service.records.size]).toEqual(['#addGateway', 1]);
  expect(onDismiss).not.toHaveBeenCalled();
});

test('fixed addresses outlast a try that failed; within the guide the success stays, without an offer', async () => {
  store.dispatch(setGettingStartedState('EXECUTE_STEP1'));
  getHistory().push('/gateways#addGateway');
  const { onDismiss, setGatewayCable } = await openDialog();
  setGatewayCable(false);
  await choose('QG1B012');
  await choose('Manual');
  const texts = {
    'IP Address': '10.20.3.7',
    'Subnet mask': '255.255.0.0',
    Router: '10.20.0.1',
    'Preferred DNS': '10.20.0.2',
  };
  // The fields are filled once only. The second Connect further down succeeds without new input,
  // which is what shows that the addresses survived the failure.
  for (const [label, text] of Object.entries(texts)) await page.getByLabelText(label).fill(text);
  await connect().click();
  await hurryUntil(() => page.getByText('Failed to connect to the Internet').query());
  setGatewayCable(true);
  await connect().click();
  await hurryUntil(() => onDismiss.mock.calls.length);
  // Back must not begin anew.
  expect(getHistory().location.hash).toBe('');
  // Another minute gives a late alert time to appear and a short-lived one time to vanish; exactly
  // the one success must be left.
  vi.advanceTimersByTime(60_000);
  expect(store.getState().alerts.map(({ content }) => content)).toEqual([
    [{ phrase: 'gateway.commissioning.successfully_commissioned', args: {} }],
  ]);
});

test('an address is judged when its field is left, and nothing is sent until all are in order', async () => {
  const onConfirm = vi.fn();
  await render(
    <StaticIpConfigModal
      confirmLoading={false}
      onConfirm={onConfirm}
      onDismiss={() => {}}
      onDismissError={() => {}}
    />,
    options,
  );
  // Sending the empty form marks the required fields, while "Alternate DNS" may stay empty.
  await connect().click();
  await expect.element(page.getByLabelText('IP Address')).toHaveAccessibleDescription(/should not be empty/);
  await expect.element(page.getByLabelText('Alternate DNS')).toBeValid();
  const mask = page.getByLabelText('Subnet mask');
  await mask.fill('255.0.255.0');
  await expect.element(mask).toHaveAccessibleDescription(/should not be empty/);
  await userEvent.tab();
  await expect.element(mask).toHaveAccessibleDescription(/Invalid mask/);
  expect(onConfirm).not.toHaveBeenCalled();
});

function credentialsOf(
  network: Omit<WifiNetwork, 'rssi'>,
  supportsWPA2Enterprise: boolean,
  onConfirm = () => {},
) {
  const props = { supportsWPA2Enterprise, isConnecting: false, onConfirm, onDismiss() {} };
  return render(<WifiCredentialsModal {...props} network={{ ...network, rssi: -50 }} />, options);
}

// The two rows with mode 5 differ only in the flag, which decides whether a user name is asked
// for. The last row gives no mode and gets all the fields.
test.each([
  [{ ssid: 'Plant', authenticationMode: 3 }, true, ['Wi-Fi Password']],
  [{ ssid: 'Offices', authenticationMode: 5 }, true, ['Wi-Fi Username', 'Wi-Fi Password']],
  [{ ssid: 'Offices', authenticationMode: 5 }, false, ['Wi-Fi Password']],
  [{ ssid: '' }, true, ['Network Name (SSID)', 'Wi-Fi Username', 'Wi-Fi Password']],
])(
  '%j, with user names %s, asks for %j; the first is enough to connect',
  async (network, hasUsernames, labels) => {
    const onConfirm = vi.fn();
    await credentialsOf(network, hasUsernames, onConfirm);
    // The checkbox is left out because it takes no text; the labels are compared in the order of
    // the page.
    const fields = [...document.querySelectorAll<HTMLInputElement>('input:not([type=checkbox])')];
    expect(fields.map((field) => field.labels?.[0]?.textContent)).toEqual(labels);
    await expect.element(connect()).toBeDisabled();
    await userEvent.keyboard('{Enter}');
    expect(onConfirm).not.toHaveBeenCalled();
    // Nothing was clicked, so the key lands in whichever field has the focus. Finding it in the
    // first one proves that the form puts the focus there, and the other fields are still empty
    // when Connect becomes available.
    await userEvent.keyboard('x');
    await expect.element(page.getByLabelText(labels[0] ?? '')).toHaveValue('x');
    await expect.element(connect()).toBeEnabled();
    await userEvent.keyboard('{Enter}');
    expect(onConfirm).toHaveBeenCalledOnce();
  },
);

test('a password is hidden from the task switcher for as long as it is on the screen', async () => {
  const setHideScreenInBackground = vi.fn();
  // The plugin has to be in place before the form appears, since the first call is expected on
  // mounting.
  window.hideScreenPlugin = { setHideScreenInBackground };
  const { unmount } = await credentialsOf({ ssid: 'Plant', authenticationMode: 3 }, false);
  await expect.element(page.getByLabelText('Wi-Fi Password')).toHaveAttribute('type', 'password');
  await page.getByText('Show password').click();
  await expect.element(page.getByLabelText('Wi-Fi Password')).toHaveAttribute('type', 'text');
  await unmount();
  // Hiding is switched on once and off once. Showing the password in between must add no call,
  // because the screen needs hiding either way.
  expect(setHideScreenInBackground.mock.calls).toEqual([[true], [false]]);
});
