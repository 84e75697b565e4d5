import type { BluetoothAnswer, BluetoothFacility } from '#src/platform/bluetooth-facility';
import { isIos } from '#src/platform/phone-shell';
import { sleep } from '#src/shared/sleep';
import { answerLimits, askPlugin, hasStatus } from './ask-plugin';

const BOND_ATTEMPTS = 3;
const BOND_RETRY_DELAY_MS = 250;
const DISCOVER_ATTEMPTS = 3;
const DISCOVER_RETRY_DELAY_MS = 250;

/** How iOS says that the device has forgotten the pairing, which the phone still remembers. */
const pairingRemovedError = 'Domain=CBErrorDomain Code=14';

export type BleConnectResult = 'OK' | 'ERROR_SHOULD_UNPAIR_DEVICE' | 'ERROR_UNKNOWN';

/** With "OK" come the UUIDs of the characteristics of each of the device's services. */
type ConnectCallback = (result: BleConnectResult, services?: string[][]) => void;

/**
 * Bonds anew, connects and discovers. The callback is called again when the link is lost later. Whoever ends the
 * link aborts `signal` first: from then on no further step begins and nothing is reported.
 */
export async function connect(address: string, callback: ConnectCallback, signal: AbortSignal) {
  let isConnected = false;
  let hasFailed = false;
  const isOver = () => signal.aborted || hasFailed;

  /** Reports a failure once only: tidying up makes the phone report the end of the link again. */
  async function fail(result: BleConnectResult, tidyUp?: (address: string) => Promise<unknown>) {
    if (isOver()) return;
    hasFailed = true;
    await tidyUp?.(address);
    if (!signal.aborted) callback(result);
  }

  async function onAnswer(answer: BluetoothAnswer) {
    if (isOver()) return;
    if (!hasStatus(answer, 'connected', 'Failed to connect to BLE device:'))
      return fail('ERROR_UNKNOWN', close);
    if (isConnected) return console.info('Ignoring BLE connect callback - already connected');
    isConnected = true;
    const services = await discover(address, signal);
    if (!services) await fail('ERROR_UNKNOWN', disconnect);
    else if (!isOver()) callback('OK', services);
  }

  function onError(failure: { message?: string }) {
    console.error('Failed to request BLE connection to device:', failure);
    if (failure.message?.includes(pairingRemovedError)) void fail('ERROR_SHOULD_UNPAIR_DEVICE');
    else void fail('ERROR_UNKNOWN', close);
  }

  // iOS bonds by itself when it needs to.
  if (!isIos() && !(await renewBond(address, signal))) return fail('ERROR_UNKNOWN');
  const request = async (plugin: BluetoothFacility) => {
    plugin.connect(address, onAnswer, onError);
    return true;
  };
  if (!(await askPlugin('phone', request, 'Failed to request BLE connection to device:')))
    return fail('ERROR_UNKNOWN');
  // iOS would go on trying for ever.
  setTimeout(() => {
    if (!isConnected) void fail('ERROR_UNKNOWN', disconnect);
  }, answerLimits.device);
}

/** Takes every step whatever became of the one before, and tells whether the link was closed. */
export async function disconnect(address: string): Promise<boolean> {
  const answer = await askPlugin(
    'phone',
    (plugin) => plugin.disconnect(address),
    'Failed to request BLE disconnect from device:',
  );
  hasStatus(answer, 'disconnected', 'Failed to disconnect from BLE device:');
  const isClosed = await close(address);
  if (!isIos())
    console.info((await unbond(address)) ? 'Device unbonded successfully.' : 'Failed to unbond device.');
  return isClosed;
}

async function close(address: string): Promise<boolean> {
  const answer = await askPlugin(
    'phone',
    (plugin) => plugin.close(address),
    'Failed to request BLE connection close:',
  );
  return hasStatus(answer, 'closed', 'Failed to close BLE connection:');
}

/** A gateway forgets its bonds when it restarts, so an old one is worth nothing. */
async function renewBond(address: string, signal: AbortSignal): Promise<boolean> {
  const known = await askPlugin('phone', (plugin) => plugin.isBonded(address), 'isBonded() error');
  console.info(known?.isBonded ? 'Device already bonded, unbonding...' : 'Device not bonded yet.');
  if (known?.isBonded) await unbond(address);
  if (!(await bond(address, signal))) return false;
  // The disconnection came too early to remove this bond.
  if (signal.aborted) await unbond(address);
  return !signal.aborted;
}

async function bond(address: string, signal: AbortSignal): Promise<boolean> {
  const request = (plugin: BluetoothFacility) =>
    new Promise<string>((resolve, reject) => {
      const onAnswer = ({ status }: { status: string }) => {
        console.info('bond() status', status);
        if (status === 'bonded' || status === 'unbonded') resolve(status);
      };
      plugin.bond(address, onAnswer, reject);
    });

  for (let attempt = 1; !signal.aborted; attempt++) {
    const status = await askPlugin('user', request, 'bond() error');
    if (status !== 'unbonded') return status === 'bonded';
    if (attempt === BOND_ATTEMPTS) {
      console.error('Bonding failed - giving up!');
      break;
    }
    console.info('Bonding failed - retrying...');
    await sleep(BOND_RETRY_DELAY_MS);
  }
  return false;
}

async function unbond(address: string): Promise<boolean> {
  const answer = await askPlugin('phone', (plugin) => plugin.unbond(address), 'unbond() error');
  if (answer) console.info('unbond status: ', answer.status);
  return answer?.status === 'unbonded';
}

async function discover(address: string, signal: AbortSignal): Promise<string[][] | undefined> {
  for (let attempt = 1; !signal.aborted; attempt++) {
    const answer = await askPlugin(
      'device',
      (plugin) => plugin.discover(address, { clearCache: true }),
      'Failed to request BLE discovery:',
    );
    if (!hasStatus(answer, 'discovered', 'Failed to discover BLE services:')) break;
    if (answer?.services?.length) {
      return answer.services.map(({ characteristics }) => characteristics.map(({ uuid }) => uuid));
    }
    if (attempt === DISCOVER_ATTEMPTS) {
      console.error('No services discovered - giving up!');
      break;
    }
    console.info('No services discovered so far - retrying!');
    await sleep(DISCOVER_RETRY_DELAY_MS);
  }
  return undefined;
}
