import { getPhoneShell, isIos, type NfcFacility } from '#src/platform/phone-shell';
import { sleep } from '#src/shared/sleep';
import { NfcError } from './nfc-errors';

const NFC_CONNECT_TIMEOUT_MS = 500;
/** A mailbox holds 256 bytes, and its frame takes four more. */
const longestFrame = 260;
/** iOS answers its own errors in place of the tag's flags, with numbers from this one on. */
const firstIosError = 100;

let maxTransceiveLength = 253;
/** Stands for the open connection. */
let connection: symbol | undefined;

export async function connectToTag(): Promise<void> {
  const connected = await nfc().connect('android.nfc.tech.NfcV', NFC_CONNECT_TIMEOUT_MS);
  connection = Symbol();
  maxTransceiveLength = Math.min(connected?.maxTransceiveLength || maxTransceiveLength, longestFrame);
}

/** The longest frame that the phone can send. */
export function getMaxTransceiveLength(): number {
  return maxTransceiveLength;
}

export async function nfcTransceive(frame: Uint8Array): Promise<Uint8Array> {
  const answer = (await nfc().transceive(frame)) ?? new Uint8Array();
  const [flags = 0] = answer;
  if (isIos() && flags >= firstIosError) throw new Error(String(flags));
  return answer;
}

export function currentConnection() {
  return connection;
}

/**
 * Waits between two frames. Fails when the connection was closed, so that no loop talks on into the next one. A
 * loop that goes on after failures names the connection on which it began.
 */
export async function pauseOnConnection(milliseconds: number, begunOn = connection): Promise<void> {
  await sleep(milliseconds);
  if (!connection || connection !== begunOn) throw new Error(NfcError.NOT_CONNECTED);
}

/** Never fails. Only iOS shows the message. */
export async function closeNfcConnection(message: string, isSuccess: boolean): Promise<boolean> {
  connection = undefined;
  try {
    await nfc().close(message, isSuccess);
    return true;
  } catch (error) {
    console.error('Failed to close NFC tag connection:', error);
    return false;
  }
}

function nfc(): NfcFacility {
  const facility = getPhoneShell()?.nfc;
  if (!facility) throw new Error('This device has no NFC.');
  return facility;
}
