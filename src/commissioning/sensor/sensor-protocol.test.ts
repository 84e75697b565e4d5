/*
 * Checks the NFC layers under the sensor screens, from tag recognition and the reader loop through
 * mailbox frames to whole commands and the signature format. Time is faked, so waits of seconds
 * pass at once, but work that waits on a timer only moves on while the test advances the clock,
 * mostly through settle. The tests talk either to the fixture phone's simulated sensor, which can
 * be told to lose frames or slip away, or to a replaced transceive function that gives scripted
 * bytes. Since a connection is shared state, each test begins with a fresh phone.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { bytesToHex, hexToBytes } from '#src/shared/bytes';
import type { TouchFaults } from '../../../simulators/phone/page/nfc/nfc-reader';
import { createSensorTag } from '../../../simulators/phone/page/nfc/sensor-tag';
import { closeNfcConnection } from '../nfc/nfc-connection';
import { addNfcTagListener, removeNfcTagListener } from '../nfc/nfc-listeners';
import { runNfcReader } from '../nfc/nfc-reader';
import { openNfcConnection, receiveMessage, writeMessage } from '../nfc/sensor-mailbox';
import { isSensorTag } from '../nfc/sensor-tag';
import { toDerSignature } from './der-signature';
import { startFixturePhone } from './fixture-phone';
import * as commands from './sensor-commands';

let phone: Awaited<ReturnType<typeof startFixturePhone>>;

beforeEach(async () => {
  // Fake timers go in before the phone starts, so that timers set during its start are fake as
  // well.
  vi.useFakeTimers();
  phone = await startFixturePhone();
});
afterEach(() => void vi.useRealTimers());

/**
 * Runs the work and the fake clock side by side. Awaiting the work first would hang as soon as it
 * waits on a timer. A rejection of the work passes through to the caller.
 */
async function settle<Result>(work: Promise<Result>): Promise<Result> {
  const [result] = await Promise.all([work, vi.runAllTimersAsync()]);
  return result;
}

function touch(faults?: TouchFaults) {
  phone.touchSensor('0123456789AB', faults);
  return settle(openNfcConnection());
}

/** Connects to a sensor that gives these answers in turn, and the last one ever after. Returns what it is sent. */
async function scriptSensor(...answers: string[]) {
  const received: string[] = [];
  // The index is taken after the push, so the first message gets answers[0]. With a single answer,
  // the second message finds answers[1] undefined and gets the last one again, which lets one
  // scripted chunk serve a whole CSR read.
  const answerFrame = createSensorTag((message) => {
    received.push(bytesToHex(message));
    return hexToBytes(answers[received.length - 1] ?? answers.at(-1) ?? '');
  }, 'idle');
  await touch();
  // Replaced only after the touch, so the connection is opened against the fixture's own sensor
  // and `received` holds nothing but the command under test.
  phone.nfc.transceive = async (frame) => answerFrame(frame);
  return received;
}

const zeros = (count: number) => '00'.repeat(count);

// Android gives the id as signed bytes and iOS as unsigned ones: -32 and 0xe0 are the same byte,
// since 256 - 32 = 224. Both must be accepted, and an id of nine bytes refused even if its first
// eight match.
test.each([
  ['a sensor', 'android.nfc.tech.NfcV', [1, 2, 3, 4, 5, 0x25, 2, -32], true],
  ['a sensor on iOS, unsigned', 'ISO-15693', [1, 2, 3, 4, 5, 0x25, 2, 0xe0], true],
  ['another technology', 'android.nfc.tech.NfcA', [1, 2, 3, 4, 5, 0x25, 2, -32], false],
  ['another maker', 'ISO-15693', [1, 2, 3, 4, 5, 0x25, 4, -32], false],
  ['another chip', 'ISO-15693', [1, 2, 3, 4, 5, 0x24, 2, -32], false],
  ['a longer identifier', 'ISO-15693', [1, 2, 3, 4, 5, 0x25, 2, -32, 0], false],
])('the tag of %s', (_, technology, id, isSensor) => {
  expect(isSensorTag({ techTypes: [technology], id })).toBe(isSensor);
});

test('the reader starts as soon as NFC is switched on, and ends with the layout', async () => {
  const heard = vi.fn();
  const listener = addNfcTagListener(heard);
  const layout = new AbortController();
  // Reader mode is left first, so a tag can only be heard if runNfcReader has turned it on again.
  // The touch after the abort must go unheard, hence exactly one call.
  await phone.nfc.leaveReaderMode();
  phone.setNfc('disabled');
  void runNfcReader(phone.nfc, layout.signal);
  await vi.advanceTimersByTimeAsync(2500);
  phone.setNfc('enabled');
  await vi.advanceTimersByTimeAsync(1000);
  phone.touchSensor();
  layout.abort();
  phone.touchSensor();
  removeNfcTagListener(listener);
  expect(heard).toHaveBeenCalledOnce();
});

describe('the mailbox', () => {
  test('carries a command and its answer in these frames', async () => {
    await touch();
    await settle(commands.triggerMeasurement());
    // The second frame carries the command 40 99. The control register is then read until it
    // changes from 0085, the phone's own message still waiting, to 0043, an answer being there.
    // The length reply is one less than the length: 0000 here means one byte, the result code 0.
    expect(phone.nfcFrames().map(({ sent, answer }) => `${sent} ${answer}`)).toEqual([
      '02ad020d 0001',
      '02aa02014099 00',
      '02ad020d 0085',
      '02ad020d 0043',
      '02ab02 0000',
      '02ac020000 0000',
    ]);
  });

  test('is looked at once more when the phone was busy for longer than an answer may take', async () => {
    await touch();
    const { transceive } = phone.nfc;
    phone.nfc.transceive = async (frame) => {
      const answer = await transceive(frame);
      // Moves the clock without firing timers, as if the phone had been stalled. The jump of 2500
      // ms exceeds the 2000 ms an answer may take, so only a further look at the register can
      // still find the answer.
      if (bytesToHex(answer ?? []) === '0085') vi.setSystemTime(Date.now() + 2500);
      return answer;
    };
    await settle(commands.triggerMeasurement());
    expect(phone.nfcFrames().at(-1)?.sent).toBe('02ac020000');
  });

  test.each<[string, TouchFaults]>([
    ['nine lost frames in a row', { lostFrames: [1, 2, 3, 4, 5, 6, 7, 8, 9] }],
    ['a lost answer to the last read', { lostAnswers: [5] }],
    ['an answer that an earlier touch left', { hasStaleAnswer: true }],
  ])('gets over %s', async (_, faults) => {
    await touch(faults);
    expect(await settle(commands.readSensorId())).toBe('0123456789AB');
  });

  test.each([
    ['android', 'Tag was lost.'],
    ['ios', '100'],
  ] as const)('gives up on %s after ten tries', async (platform, text) => {
    phone = await startFixturePhone(platform);
    void phone.nfc.startSession('');
    await expect(touch({ slipsAfter: 0 })).rejects.toThrow(text);
    // Ten equal tries and no more. The case above with nine lost frames is the other side of this
    // limit, where the tenth try gets through.
    expect(phone.nfcFrames()).toHaveLength(10);
  });

  test.each([
    ['stays off', openNfcConnection, '0000', 'WAITING_FOR_MB_ON', 3000],
    ['keeps a message of the phone', openNfcConnection, '0085', 'WAITING_FOR_MB_ON', 3000],
    ['brings no answer', receiveMessage, '0003', 'WAITING_FOR_MESSAGE', 2000],
  ])('that %s is waited for a while', async (_, wait: () => Promise<unknown>, register, reason, duration) => {
    await touch();
    phone.nfc.transceive = async () => hexToBytes(register);
    const start = Date.now();
    await expect(settle(wait())).rejects.toMatchObject({
      reason,
      occasion: 'SENSOR_COMMISSIONING_HUMAN_ERROR',
    });
    // A precision of -2 allows a difference of just under 50 ms, which leaves room for the pause
    // between two polls. Both times come from the fake clock.
    expect(Date.now() - start).toBeCloseTo(duration, -2);
  });

  // The second row needs an anchored pattern: a plain string matches any part of the message, so
  // it would also accept the longer text of the first row.
  test.each([
    ['02ad020d', '00', 'READ_MB_CTRL_DYN_INVALID_RESPONSE_LENGTH'],
    ['02ad020d', '0143', /^READ_MB_CTRL_DYN_INVALID_RESPONSE$/],
    ['02ab02', '010f', 'readMessageLength: Command failed: 1'],
    ['02ac020000', '', 'readMessage: Invalid response length!'],
    ['02ac020000', '00aa', 'Invalid message length! Expected: 2, actual: 1'],
  ])('refuses to frame %s the answer "%s"', async (frame, answer, text) => {
    await touch();
    // The defaults describe an answer of two bytes, ready to be read. The row's frame comes last
    // and overrides its default, so just one step of the exchange goes wrong.
    const answers: Record<string, string> = { '02ad020d': '0043', '02ab02': '0001', [frame]: answer };
    phone.nfc.transceive = async (sent) => hexToBytes(answers[bytesToHex(sent)] ?? '');
    await expect(settle(receiveMessage())).rejects.toThrow(text);
  });

  // A write frame spends four bytes on its header, 02 aa 02 and the length, so 100 leaves 96. The
  // length is one byte holding the count less one, which caps a message at 256 however large the
  // phone's frames are.
  test.each([
    [100, 96],
    [65_000, 256],
  ])('of a phone with frames of %i bytes takes %i', async (maxTransceiveLength, longest) => {
    phone.nfc.connect = async () => ({ maxTransceiveLength });
    phone.nfc.transceive = async ([, command]) => hexToBytes(command === 0xad ? '0001' : '00');
    await touch();
    await settle(writeMessage(new Uint8Array(longest)));
    await expect(settle(writeMessage(new Uint8Array(longest + 1)))).rejects.toThrow('Message too long');
  });

  test.each([
    ['retry', 1],
    ['wait for an answer', 2],
  ])('is left alone by a %s whose connection has been closed', async (_, slipsAfter) => {
    await touch({ slipsAfter });
    // The rejection is caught at once and kept as a value, because it arrives while the test is
    // busy with the next connection and would otherwise be reported as unhandled.
    const failure = commands.readSensorId().catch((error) => error);
    await vi.advanceTimersByTimeAsync(20);
    await closeNfcConnection('', false);
    await touch();
    expect(await failure).toEqual(new Error('Not connected'));
    // The one frame belongs to opening the new connection. A second would mean that the old read
    // had gone on in it.
    expect(phone.nfcFrames()).toHaveLength(1);
  });
});

describe('a command', () => {
  const groupId = Uint8Array.of(0xab, 0xcd);
  const writeGroupId = (major: number, minor: number, build: number) => () =>
    commands.writeDeviceGroupId(groupId, commands.supportsDgidPadding({ major, minor, build }));
  const readCsr = async () => bytesToHex(await commands.readCsr());
  const readSignature = async () => bytesToHex(await commands.readCsrSignature());

  // Columns: messages expected, command, answers given, result. Numbers have their low byte first:
  // 3930 is 0x3039, so build 12345, and 5802 is 600, read in steps of 200 at offsets 0, c800 and
  // 9001. The 500 bytes of certificate go out as 245, 245 and 10, and an empty certificate still
  // sends one message with offset 0.
  test.each<[string[], () => Promise<unknown>, string[], unknown]>([
    [['4002'], commands.readFirmwareVersion, ['00 3930 03 01'], { major: 1, minor: 3, build: 12345 }],
    [['4004'], commands.readIndentification, ['00 514f31'], 'QO1'],
    [['4004'], commands.readIndentification, ['00'], ''],
    [['4091'], commands.readSensorId, [`00 ${'41'.repeat(12)}`], 'AAAAAAAAAAAA'],
    [['40920000', '4092c800', '40929001'], readCsr, [`00 5802 ${zeros(200)}`], zeros(600)],
    [['40a10000'], readSignature, ['00 0200 beef'], 'beef'],
    [['4093abcd'], writeGroupId(1, 3, 1), ['00'], undefined],
    [['4093abcd'], writeGroupId(1, 2, 9), ['00'], undefined],
    [[`4093abcd${zeros(16)}`], writeGroupId(1, 3, 2), ['00'], undefined],
    [[`4093abcd${zeros(16)}`], writeGroupId(2, 0, 0), ['00'], undefined],
    [
      [`40940000${zeros(245)}`, `4094f500${zeros(245)}`, `4094ea01${zeros(10)}`],
      () => commands.writeCertificate(new Uint8Array(500)),
      ['00'],
      undefined,
    ],
    [['40940000'], () => commands.writeCertificate(new Uint8Array()), ['00'], undefined],
    [['4095'], commands.finalizeCommissioning, ['00'], undefined],
  ])('is sent as %s', async (messages, command, answers, result) => {
    const received = await scriptSensor(...answers);
    expect(await settle(command())).toEqual(result);
    expect(received).toEqual(messages);
  });

  // A code with no data is reported with its number, while data of the wrong shape gives a general
  // text. For 'CSR too long!' the size is 3 and each chunk has 2 bytes, so the second read reaches
  // 4. The keepalive is told that its wait is never over, so only the refused command can end it.
  test.each<[string, () => Promise<unknown>, string]>([
    ['Failed to read firmware version: 7', commands.readFirmwareVersion, '07'],
    ['Invalid response message!', commands.readFirmwareVersion, '00 010203'],
    ['Failed to read identification: 7', commands.readIndentification, '07'],
    ['Invalid response message!', commands.readIndentification, '07 41'],
    ['Failed to read sensor ID: 7', commands.readSensorId, '07'],
    ['Invalid response message!', commands.readSensorId, '00 4141'],
    ['CSR reading command failed: 7', readCsr, '07'],
    ['Corrupt response!', readCsr, '00 01'],
    ['CSR too short!', readCsr, '00 0100'],
    ['CSR too long!', readCsr, '00 0300 aabb'],
    ['Failed to read CSR signature: 7', readSignature, '07'],
    ['Invalid response message!', readSignature, '00 0000'],
    ['length is 4, which does not match the signatureSize 2', readSignature, '00 0200 aa'],
    ['Unexpected response length!', commands.finalizeCommissioning, '00 00'],
    ['Commissioning command failed: 7', commands.finalizeCommissioning, '07'],
    ['Noop command failed: 7', () => commands.runKeepAlive(() => false), '07'],
  ])('fails with "%s"', async (text, command, answer) => {
    await scriptSensor(answer);
    await expect(settle(command())).rejects.toThrow(text);
  });
});

// The two halves of 32 bytes become DER integers. These are signed, so a half starting with 80 or
// ff gets a 00 in front and the length 0x21; the total is 2 + 33 + 2 + 32 = 69, or 0x45. Input of
// 70 bytes is returned unchanged.
test.each([
  [`80${zeros(31)}12${zeros(31)}`, `3045022100 80${zeros(31)} 0220 12${zeros(31)}`],
  [`00${zeros(31)}ff${zeros(31)}`, `30450220 00${zeros(31)} 022100 ff${zeros(31)}`],
  ['ab'.repeat(70), 'ab'.repeat(70)],
])('a signature goes to the service in DER (%#)', (signature, der) => {
  expect(toDerSignature(hexToBytes(signature))).toEqual(hexToBytes(der));
});
