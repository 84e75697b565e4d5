import { NoAnswerError } from '#src/platform/answer-in-time';
import {
  connectToTag,
  currentConnection,
  getMaxTransceiveLength,
  nfcTransceive,
  pauseOnConnection,
} from './nfc-connection';
import { NfcError, rememberHumanError } from './nfc-errors';
import { occasions, SensorCommissioningError } from './sensor-commissioning-error';

/*
 * A sensor's tag has a mailbox for one message between the phone ("rf") and the sensor's processor ("host").
 * The phone writes a message and reads the control register until the answer lies there.
 *
 *     02 AD 02 0D                    00, control register
 *     02 AA 02 length-1 message      00
 *     02 AB 02                       00, length-1
 *     02 AC 02 00 00                 00, message
 */
const frames = {
  readMbCtrlDyn: () => frame(0xad, 0x0d),
  writeMessage: (message: Uint8Array) => frame(0xaa, message.length - 1, ...message),
  readMessageLength: () => frame(0xab),
  readMessage: () => frame(0xac, 0x00, 0x00),
};

/** An ISO 15693 custom command: high data rate, not addressed, with the code of the chip's maker. */
function frame(command: number, ...parameters: number[]): Uint8Array {
  return Uint8Array.of(0x02, command, 0x02, ...parameters);
}

const writeHeaderLength = 4;

/** Those bits of the control register that matter here. */
const mailboxControlBits = { mbEn: 0, hostPutMsg: 1, rfPutMsg: 2, hostCurrentMsg: 6 };

const MB_ON_TIMEOUT_MS = 3000;
const MESSAGE_TIMEOUT_MS = 2000;
const MAILBOX_POLL_INTERVAL_MS = 50;
const WRITE_MESSAGE_PAUSE_MS = 10;
const RETRY_ATTEMPTS = 10;
const RETRY_DELAY_MS = 150;

/** From 0 to 1. */
export type OnProgress = (share: number) => void;

/** Connects to the tag that was just found, and waits until its mailbox is ready for a message. */
export async function openNfcConnection(onProgress?: OnProgress): Promise<void> {
  onProgress?.(0);
  await connectToTag();
  onProgress?.(0.5);
  await waitForMbOn();
  onProgress?.(1);
}

export function getMaxMessageLength(): number {
  return getMaxTransceiveLength() - writeHeaderLength;
}

export async function writeMessage(message: Uint8Array): Promise<void> {
  await performWithRetry(async () => {
    if (message.length > getMaxMessageLength()) throw new Error('Message too long for FTM transfer!');
    const answer = await nfcTransceive(frames.writeMessage(message));
    if (answer.length !== 1) throw new Error(`writeMessage: Invalid response length: ${answer.length}`);
    if (answer[0] !== 0) throw new Error(`writeMessage: Command failed: ${answer[0]}`);
  });
  await pauseOnConnection(WRITE_MESSAGE_PAUSE_MS);
}

export async function receiveMessage(): Promise<Uint8Array> {
  await waitForMessage();
  return performWithRetry(async () => readMessage(await readMessageLength()));
}

async function waitForMbOn(start = Date.now()): Promise<void> {
  const { mbEn, rfPutMsg, hostPutMsg } = await performWithRetry(readMbCtrlDyn);
  if (mbEn && !rfPutMsg) {
    // An answer that an earlier touch left behind would pass for that to the first command.
    if (hostPutMsg) await receiveMessage();
    return;
  }
  if (Date.now() - start >= MB_ON_TIMEOUT_MS) throw timeOut('Timeout waiting for MB_ON', 'WAITING_FOR_MB_ON');
  await pauseOnConnection(MAILBOX_POLL_INTERVAL_MS);
  return waitForMbOn(start);
}

async function waitForMessage(): Promise<void> {
  const connection = currentConnection();
  const start = Date.now();
  const isOverdue = () => Date.now() - start >= MESSAGE_TIMEOUT_MS;
  // The last look begins after the time is up: a phone that was busy meanwhile must not miss an answer that is there.
  for (let isLastLook = false; ; isLastLook = isOverdue()) {
    try {
      const { hostPutMsg, hostCurrentMsg } = await performWithRetry(readMbCtrlDyn);
      if (hostPutMsg && hostCurrentMsg) return;
    } catch (error) {
      if (isOverdue()) throw error;
      rememberHumanError(error);
    }
    if (isLastLook) throw timeOut('Timeout waiting for message', 'WAITING_FOR_MESSAGE');
    await pauseOnConnection(MAILBOX_POLL_INTERVAL_MS, connection);
  }
}

function timeOut(error: string, reason: string) {
  return new SensorCommissioningError({ error, reason, occasion: occasions.human });
}

async function readMbCtrlDyn() {
  const answer = await nfcTransceive(frames.readMbCtrlDyn());
  const [flags, register = 0] = answer;
  if (answer.length !== 2) throw new Error(NfcError.READ_MB_CTRL_DYN_INVALID_RESPONSE_LENGTH);
  if (flags !== 0) throw new Error(NfcError.READ_MB_CTRL_DYN_INVALID_RESPONSE);
  const isSet = (name: keyof typeof mailboxControlBits) => ((register >> mailboxControlBits[name]) & 1) === 1;
  return {
    mbEn: isSet('mbEn'),
    hostPutMsg: isSet('hostPutMsg'),
    rfPutMsg: isSet('rfPutMsg'),
    hostCurrentMsg: isSet('hostCurrentMsg'),
  };
}

async function readMessageLength(): Promise<number> {
  const answer = await nfcTransceive(frames.readMessageLength());
  const [flags, lengthLessOne = 0] = answer;
  if (answer.length !== 2) throw new Error('readMessageLength: Invalid response length!');
  if (flags !== 0) throw new Error(`readMessageLength: Command failed: ${flags}`);
  return lengthLessOne + 1;
}

async function readMessage(length: number): Promise<Uint8Array> {
  const answer = await nfcTransceive(frames.readMessage());
  if (answer.length === 0) throw new Error('readMessage: Invalid response length!');
  if (answer[0] !== 0) throw new Error(`readMessage: Command failed: ${answer[0]}`);
  const message = answer.slice(1);
  if (message.length !== length) {
    throw new Error(`Invalid message length! Expected: ${length}, actual: ${message.length}`);
  }
  return message;
}

/** A hand is never quite still: single frames get lost all the time. A phone that has fallen silent stays so. */
async function performWithRetry<Result>(operation: () => Promise<Result>): Promise<Result> {
  const connection = currentConnection();
  for (let failures = 1; ; failures++) {
    try {
      return await operation();
    } catch (error) {
      console.warn(`NFC operation failed (${failures} of ${RETRY_ATTEMPTS}):`, error);
      if (failures === RETRY_ATTEMPTS || error instanceof NoAnswerError) throw error;
      rememberHumanError(error);
      await pauseOnConnection(RETRY_DELAY_MS, connection);
    }
  }
}
