import { answerInTime } from '#src/platform/answer-in-time';
import { getPhoneShell, isIos, type NfcFacility } from '#src/platform/phone-shell';
import { sleep } from '#src/shared/sleep';
import { NfcError } from './nfc-errors';

const NFC_CONNECT_TIMEOUT_MS = 500;
/** Far more than a frame takes, also where the phone repeats it by itself. */
const ANSWER_LIMIT_MS = 3000;
/** A mailbox holds 256 bytes, and its frame takes four more. */
const longestFrame = 260;
/** iOS answers its own errors in place of the tag's flags, with numbers from this one on. */
const firstIosError = 100;

let maxTransceiveLength = 253;
/** Stands for what has to be closed: the connection to a tag and, on iOS already before, the scan sheet. */
let connection: symbol | undefined;

export function beginConnection(): symbol {
  connection = Symbol();
  return connection;
}

/** Whatever still talks on the connection ends with its next frame or pause. */
export function forgetConnection(): void {
  connection = undefined;
}

export async function connectToTag(): Promise<void> {
  const own = beginConnection();
  const connected = await askNfc((nfc) => nfc.connect('android.nfc.tech.NfcV', NFC_CONNECT_TIMEOUT_MS));
  demandConnection(own);
  maxTransceiveLength = Math.min(connected?.maxTransceiveLength || maxTransceiveLength, longestFrame);
}

/** The longest frame that the phone can send. */
export function getMaxTransceiveLength(): number {
  return maxTransceiveLength;
}

export async function nfcTransceive(frame: Uint8Array): Promise<Uint8Array> {
  const begunOn = connection;
  demandConnection(begunOn);
  const answer = (await askNfc((nfc) => nfc.transceive(frame))) ?? new Uint8Array();
  demandConnection(begunOn);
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
  demandConnection(begunOn);
}

/** Never fails. Only iOS shows the message. */
export async function closeNfcConnection(message: string, isSuccess: boolean): Promise<boolean> {
  forgetConnection();
  try {
    await askNfc((nfc) => nfc.close(message, isSuccess));
    return true;
  } catch (error) {
    console.error('Failed to close NFC tag connection:', error);
    return false;
  }
}

/** For a screen that goes: what is still open is its own, and the next one needs the phone. */
export function leaveNfcConnection(): void {
  if (connection) void closeNfcConnection('', true);
}

/** Fails unless this connection is still the open one. */
function demandConnection(begunOn: symbol | undefined) {
  if (!connection || connection !== begunOn) throw new Error(NfcError.NOT_CONNECTED);
}

/** Asks the phone for something that it does by itself, without the user. */
export async function askNfc<Answer>(request: (nfc: NfcFacility) => Promise<Answer>): Promise<Answer> {
  const nfc = getPhoneShell()?.nfc;
  if (!nfc) throw new Error('This device has no NFC.');
  return answerInTime(request(nfc), ANSWER_LIMIT_MS);
}
