import { bytesToText, concatBytes, decodeUint16, encodeUint16 } from '#src/shared/bytes';
import { isVersionGreater } from '#src/shared/versions';
import { pauseOnConnection } from '../nfc/nfc-connection';
import { getMaxMessageLength, type OnProgress, receiveMessage, writeMessage } from '../nfc/sensor-mailbox';

/*
 * A command is one mailbox message: 40, its code, its arguments. The answer is another: a result code, 0 for
 * success, and the data. Numbers of 16 bits have their low byte first.
 */
const CMD_PREFIX = 0x40;
const CMD_NOOP = 0x00;
const CMD_READ_FIRMWARE_VERSION = 0x02;
const CMD_READ_IDENTIFICATION = 0x04;
const CMD_READ_SENSOR_ID = 0x91;
const CMD_READ_CSR_CHUNK = 0x92;
const CMD_WRITE_DEVICE_GROUP_ID = 0x93;
const CMD_WRITE_CERTIFICATE_CHUNK = 0x94;
const CMD_FINALIZE_COMMISSIONING = 0x95;
const CMD_TAKE_MEASUREMENT = 0x99;
const CMD_READ_CSR_SIGNATURE = 0xa1;

const KEEPALIVE_INTERVAL_MS = 50;
const physicalIdLength = 12;
const groupIdPaddingLength = 16;
/** Prefix, code and offset. */
const chunkHeaderLength = 4;
const invalidAnswer = 'Invalid response message!';

/** Answer: the model's id. */
export async function readIndentification(onProgress?: OnProgress): Promise<string> {
  onProgress?.(0);
  await writeMessage(Uint8Array.of(CMD_PREFIX, CMD_READ_IDENTIFICATION));
  onProgress?.(0.5);
  const { code, data } = await receiveAnswer();
  onProgress?.(1);
  if (code === 0) return bytesToText(data);
  throw new Error(data.length === 0 ? `Failed to read identification: ${code}` : invalidAnswer);
}

export interface FirmwareVersion {
  major: number;
  minor: number;
  build: number;
}

/** Answer: build (16 bits), minor, major. */
export async function readFirmwareVersion(): Promise<FirmwareVersion> {
  const { code, data } = await exchange(CMD_READ_FIRMWARE_VERSION);
  if (code !== 0) throw new Error(`Failed to read firmware version: ${code}`);
  if (data.length !== 4) throw new Error(invalidAnswer);
  const [, , minor = 0, major = 0] = data;
  return { major, minor, build: decodeUint16(data, 'little-endian') };
}

/** Answer: the physical id. */
export async function readSensorId(): Promise<string> {
  const { code, data } = await exchange(CMD_READ_SENSOR_ID);
  if (code === 0 && data.length === physicalIdLength) return bytesToText(data);
  throw new Error(data.length === 0 ? `Failed to read sensor ID: ${code}` : invalidAnswer);
}

/** The certificate signing request, chunk by chunk. */
export async function readCsr(): Promise<Uint8Array> {
  let csr = new Uint8Array();
  for (;;) {
    const { csrSize, chunk } = await readCsrChunk(csr.length);
    csr = concatBytes(csr, chunk);
    if (csr.length === csrSize) return csr;
    if (csr.length > csrSize) throw new Error('CSR too long!');
    if (chunk.length === 0) throw new Error('CSR too short!');
  }
}

/** Argument: offset (16 bits). Answer: the size of the whole request (16 bits), some bytes from the offset on. */
async function readCsrChunk(offset: number) {
  const { code, data } = await exchange(CMD_READ_CSR_CHUNK, encodeUint16(offset, 'little-endian'));
  if (code !== 0) throw new Error(`CSR reading command failed: ${code}`);
  if (data.length < 2) throw new Error('Corrupt response!');
  return { csrSize: decodeUint16(data, 'little-endian'), chunk: data.slice(2) };
}

/** Argument: 00 00. Answer: the signature's size (16 bits), the signature. */
export async function readCsrSignature(): Promise<Uint8Array> {
  const { code, data } = await exchange(CMD_READ_CSR_SIGNATURE, [0x00, 0x00]);
  if (data.length === 0) throw new Error(`Failed to read CSR signature: ${code}`);
  if (code !== 0 || data.length <= 2) throw new Error(invalidAnswer);
  const size = decodeUint16(data, 'little-endian');
  if (data.length !== 2 + size) {
    throw new Error(
      `readCsrSignature response length is ${1 + data.length}, which does not match the signatureSize ${size} that it contains.`,
    );
  }
  return data.slice(2);
}

/** Firmware after 1.3.1 wants zeros behind the device group id; earlier firmware refuses them. */
export function supportsDgidPadding({ major, minor, build }: FirmwareVersion): boolean {
  return isVersionGreater([major, minor, build], [1, 3, 1]);
}

export function writeDeviceGroupId(groupId: Uint8Array, isPadded: boolean): Promise<void> {
  const padding = new Uint8Array(isPadded ? groupIdPaddingLength : 0);
  return order('DGI writing', CMD_WRITE_DEVICE_GROUP_ID, groupId, padding);
}

/** Arguments of each chunk: offset (16 bits), as many bytes as a message holds. */
export async function writeCertificate(certificate: Uint8Array): Promise<void> {
  const chunkSize = getMaxMessageLength() - chunkHeaderLength;
  let offset = 0;
  do {
    const chunk = certificate.slice(offset, offset + chunkSize);
    await order('CRT writing', CMD_WRITE_CERTIFICATE_CHUNK, encodeUint16(offset, 'little-endian'), chunk);
    offset += chunkSize;
  } while (offset < certificate.length);
}

export function finalizeCommissioning(): Promise<void> {
  return order('Commissioning', CMD_FINALIZE_COMMISSIONING);
}

/** The sensor measures at once, and reports through its gateway as always. */
export function triggerMeasurement(): Promise<void> {
  return order('CMD_TAKE_MEASUREMENT', CMD_TAKE_MEASUREMENT);
}

/** Holds the sensor's attention while the phone waits for something else. */
export async function runKeepAlive(isWaitOver: () => boolean): Promise<void> {
  while (!isWaitOver()) {
    await order('Noop', CMD_NOOP);
    await pauseOnConnection(KEEPALIVE_INTERVAL_MS);
  }
}

/** A command whose whole answer is its result code. */
async function order(name: string, command: number, ...args: ArrayLike<number>[]): Promise<void> {
  const { code, data } = await exchange(command, ...args);
  if (data.length > 0) throw new Error('Unexpected response length!');
  if (code !== 0) throw new Error(`${name} command failed: ${code}`);
}

async function exchange(command: number, ...args: ArrayLike<number>[]) {
  await writeMessage(concatBytes([CMD_PREFIX, command], ...args));
  return receiveAnswer();
}

/** The mailbox knows no empty message, so there always is a code. */
async function receiveAnswer() {
  const answer = await receiveMessage();
  return { code: answer[0], data: answer.slice(1) };
}
