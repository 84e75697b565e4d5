import { type NfcFacility, type NfcTag, nfcReaderFlags } from '#src/platform/phone-shell';
import { bytesToHex } from '#src/shared/bytes';
import { sleep } from '#src/shared/sleep';
import { commandCodes, createSensor, type SensorTraits, type SimulatedSensor } from './sensor';
import { createSensorTag } from './sensor-tag';

export type NfcState = 'enabled' | 'disabled' | 'none';

/** What goes wrong in one touch. Frames count from 0. */
export interface TouchFaults {
  /** The phone is moved away after so many frames. */
  slipsAfter?: number;
  /** These never reach the tag. */
  lostFrames?: number[];
  /** These do, but their answers are lost. */
  lostAnswers?: number[];
  /** An answer from an earlier touch still lies in the mailbox. */
  hasStaleAnswer?: boolean;
  isMailboxOff?: boolean;
  /** From this frame on the phone's plugin answers nothing, not even that the connection is closed. */
  silentFrom?: number;
  refusedCommand?: keyof typeof commandCodes;
}

export interface NfcControls {
  /** Holds the phone to the sensor with this id of twelve characters. It keeps its traits for later touches. */
  touchSensor(id?: string, faults?: TouchFaults, traits?: Partial<SensorTraits>): void;
  /** Holds the phone to a tag that is no sensor's. */
  touchOtherTag(): void;
  moveAway(): void;
  setNfc(state: NfcState): void;
  /** Presses Cancel on the scan sheet of iOS. */
  cancelScan(): void;
  /** The frames of the last touch, in hexadecimal. A lost one has no answer. */
  nfcFrames(): { sent: string; answer?: string }[];
}

interface NfcSurroundings {
  isIos: boolean;
  /** The scan sheet of iOS has changed. With an outcome it goes away. */
  onSheet?: (text: string, outcome?: 'success' | 'failure' | 'cancelled') => void;
  openSettings?: () => void;
}

export const defaultSensorId = '5E4507A00001';

/** The identifier ends with the codes of the chip, its maker and the standard, as signed bytes. */
const sensorTagId = [0x11, 0x22, 0x33, 0x44, 0x55, 0x25, 0x02, -32];
const maxTransceiveLength = 253;
/** Milliseconds. */
const frameTime = 4;
const iosTagLost = 100;
const refusedByOrder = 9;
const silence = new Promise<never>(() => {});

/** The phone's NFC reader, and the sensors that it can be held to. */
export function createNfcReader({ isIos, onSheet, openSettings }: NfcSurroundings) {
  const sensors = new Map<string, SimulatedSensor>();
  const tagListeners = new Set<(event: { tag: NfcTag }) => void>();
  const technology = isIos ? 'ISO-15693' : 'android.nfc.tech.NfcV';
  let state: NfcState = 'enabled';
  let onTagInReaderMode: ((tag: NfcTag) => void) | undefined;
  let session: { isPolling: boolean; succeed: () => void; fail: (reason: string) => void } | undefined;
  let inReach: { answerFrame: (frame: Uint8Array) => Uint8Array; faults: TouchFaults } | undefined;
  let connectedTo: typeof inReach;
  let frames: ReturnType<NfcControls['nfcFrames']> = [];

  function sensorWith(id: string): SimulatedSensor {
    const sensor = sensors.get(id) ?? createSensor(id);
    sensors.set(id, sensor);
    return sensor;
  }

  function discover(tag: NfcTag, reached?: typeof inReach) {
    if (state !== 'enabled') return;
    inReach = reached;
    frames = [];
    onTagInReaderMode?.(tag);
    if (!session?.isPolling) return;
    session.isPolling = false;
    for (const listener of tagListeners) listener({ tag });
  }

  function endSession(text: string, outcome: 'success' | 'failure' | 'cancelled') {
    connectedTo = undefined;
    if (!session) return;
    if (outcome === 'success') session.succeed();
    else session.fail(text);
    session = undefined;
    onSheet?.(text, outcome);
  }

  function exchange(frame: Uint8Array): Uint8Array | undefined {
    const index = frames.length;
    const { slipsAfter = Number.POSITIVE_INFINITY, lostFrames, lostAnswers } = inReach?.faults ?? {};
    if (index >= slipsAfter) inReach = undefined;
    const isHeard = inReach === connectedTo && !lostFrames?.includes(index);
    const given = isHeard ? inReach?.answerFrame(frame) : undefined;
    const answer = lostAnswers?.includes(index) ? undefined : given;
    frames.push({ sent: bytesToHex(frame), answer: answer && bytesToHex(answer) });
    return answer;
  }

  function isSilent(): boolean {
    return frames.length >= (inReach?.faults.silentFrom ?? Number.POSITIVE_INFINITY);
  }

  async function checkEnabled() {
    if (state !== 'enabled') throw state === 'disabled' ? 'NFC_DISABLED' : 'NO_NFC';
  }

  const facility: NfcFacility = {
    checkEnabled,
    openSettings: () => openSettings?.(),
    async enterReaderMode(flags, onTag) {
      await checkEnabled();
      onTagInReaderMode = flags & nfcReaderFlags.FLAG_READER_NFC_V ? onTag : undefined;
    },
    async leaveReaderMode() {
      onTagInReaderMode = undefined;
    },
    addTagListener: (listener) => void tagListeners.add(listener),
    removeTagListener: (listener) => void tagListeners.delete(listener),
    startSession: (alertText) =>
      new Promise((succeed, fail) => {
        session = { isPolling: true, succeed, fail };
        onSheet?.(alertText);
      }),
    setAlertText: (alertText) => session && onSheet?.(alertText),
    async restartPolling() {
      if (!session) throw 'No session is running';
      session.isPolling = true;
    },
    async connect(name) {
      await sleep(frameTime);
      if (isSilent()) await silence;
      const isOutsideSession = isIos && !session;
      if (!inReach || isOutsideSession || name !== 'android.nfc.tech.NfcV') throw 'Tag connection failed';
      connectedTo = inReach;
      return { maxTransceiveLength };
    },
    async transceive(frame) {
      await sleep(frameTime);
      if (isSilent()) await silence;
      if (!connectedTo) throw 'Not connected';
      if (frame.length > maxTransceiveLength) throw 'The frame is too long';
      const answer = exchange(frame);
      if (!answer && !isIos) throw 'Tag was lost.';
      return answer ?? Uint8Array.of(iosTagLost);
    },
    async close(message, isSuccess) {
      if (isSilent()) await silence;
      endSession(message, isSuccess ? 'success' : 'failure');
    },
  };

  const controls: NfcControls = {
    touchSensor(id = defaultSensorId, faults = {}, traits = {}) {
      const sensor = sensorWith(id);
      Object.assign(sensor.traits, traits);
      const { refusedCommand, isMailboxOff, hasStaleAnswer } = faults;
      const answerFrame = createSensorTag(
        (message) =>
          refusedCommand && message[1] === commandCodes[refusedCommand]
            ? Uint8Array.of(refusedByOrder)
            : sensor.answer(message),
        isMailboxOff ? 'off' : hasStaleAnswer ? 'sensorAnswer' : 'idle',
      );
      discover({ techTypes: [technology], id: sensorTagId }, { answerFrame, faults });
    },
    touchOtherTag: () => discover({ techTypes: [technology], id: [1, 2, 3, 4, 5, 0x01, 0x04, -32] }),
    moveAway() {
      inReach = undefined;
    },
    setNfc(next) {
      state = next;
      if (next !== 'enabled') inReach = undefined;
    },
    cancelScan: () => endSession('Cancelled by the user', 'cancelled'),
    nfcFrames: () => frames,
  };

  return { facility, controls, sensorWith };
}
