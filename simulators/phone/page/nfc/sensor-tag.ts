import { concatBytes } from '#src/shared/bytes';

/** What the control register reads in each state of the mailbox. */
const registers = { off: 0x00, idle: 0x01, phoneMessage: 0x85, sensorAnswer: 0x43 };

/** Milliseconds. */
const answerTime = 20;

/** The error flag, and why. */
const refusals = { unknownFrame: Uint8Array.of(0x01, 0x02), notNow: Uint8Array.of(0x01, 0x0f) };

/** The NFC chip of a sensor: a mailbox for one message between the phone and the sensor's processor. */
export function createSensorTag(
  answerMessage: (message: Uint8Array) => Uint8Array,
  initialState: Exclude<keyof typeof registers, 'phoneMessage'>,
) {
  let state: keyof typeof registers = initialState;
  /** Stays readable until it is overwritten. At first it is what an earlier touch may have left. */
  let content: Uint8Array = Uint8Array.of(0x00);

  function write([lengthLessOne = -1, ...message]: number[]): Uint8Array {
    if (message.length !== lengthLessOne + 1) return refusals.unknownFrame;
    if (state !== 'idle') return refusals.notNow;
    state = 'phoneMessage';
    content = Uint8Array.from(message);
    setTimeout(() => {
      content = answerMessage(content);
      state = 'sensorAnswer';
    }, answerTime);
    return Uint8Array.of(0x00);
  }

  return function answerFrame([flags, command, maker, ...parameters]: Uint8Array): Uint8Array {
    if (flags !== 0x02 || maker !== 0x02) return refusals.unknownFrame;
    const is = (code: number, ...expected: number[]) =>
      command === code && parameters.join() === expected.join();

    if (is(0xad, 0x0d)) return Uint8Array.of(0x00, registers[state]);
    if (state === 'off') return refusals.notNow;
    if (command === 0xaa) return write(parameters);
    if (is(0xab)) return Uint8Array.of(0x00, content.length - 1);
    if (!is(0xac, 0x00, 0x00)) return refusals.unknownFrame;
    if (state === 'sensorAnswer') state = 'idle';
    return concatBytes([0x00], content);
  };
}
