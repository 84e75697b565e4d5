/*
 * Plays the processor of a sensor, which takes a message of a prefix, a command code and
 * arguments, and answers with a result code and perhaps data. The answer looks the command up by
 * its code, checks the number of arguments and runs it. Setup has an order: the group ID comes
 * first and clears what was there, then the certificate arrives in chunks, and finalizing turns
 * both into credentials. The traits and the state are shared with the caller, so that changed
 * traits count from the next command on.
 */
import { concatBytes, decodeUint16, encodeUint16, textToBytes } from '#src/shared/bytes';
import { compareVersions } from '#src/shared/versions';

export interface SensorTraits {
  model: string;
  firmware: string;
  /** A signature comes in DER from some sensors, and as bare numbers from others. */
  signatureForm: 'raw' | 'der';
}

export type SimulatedSensor = ReturnType<typeof createSensor>;

export const commandCodes = {
  noop: 0x00,
  readFirmwareVersion: 0x02,
  readIdentification: 0x04,
  readSensorId: 0x91,
  readCsrChunk: 0x92,
  writeDeviceGroupId: 0x93,
  writeCertificateChunk: 0x94,
  finalizeCommissioning: 0x95,
  takeMeasurement: 0x99,
  readCsrSignature: 0xa1,
};

const csrLength = 470;
const csrChunkLength = 200;
const groupIdLength = 16;

const resultCodes = { ok: 0, unknownCommand: 1, badArguments: 2, notReady: 3 };

/** A sensor's processor: it answers the commands that it finds in the mailbox, and is strict about them. */
export function createSensor(physicalId: string) {
  const traits: SensorTraits = { model: 'QO1B011', firmware: '1.6.2', signatureForm: 'raw' };
  // Nobody here checks what it signs, so that any bytes will do.
  const csr = steadyBytes(`request ${physicalId}`, csrLength);
  // Together with the certificate this is a draft, which becomes valid as credentials when the
  // setup is finalized.
  let groupId: Uint8Array | undefined;
  let certificate = new Uint8Array();

  const state = {
    /** What it signs in to a gateway with. */
    credentials: undefined as { groupId: Uint8Array; certificate: Uint8Array } | undefined,
    measurements: 0,
  };

  /** By code: how many bytes of arguments it takes, where that is fixed, and its data or a result code. */
  const commands: Record<number, { takes?: number; run: (args: Uint8Array) => ArrayLike<number> | number }> =
    {
      [commandCodes.noop]: { takes: 0, run: () => resultCodes.ok },
      [commandCodes.readFirmwareVersion]: {
        takes: 0,
        run() {
          // The build comes first, as two bytes with the low one in front: "1.6.2" goes out as 02
          // 00 06 01.
          const [major = 0, minor = 0, build = 0] = traits.firmware.split('.').map(Number);
          return [...encodeUint16(build, 'little-endian'), minor, major];
        },
      },
      [commandCodes.readIdentification]: { takes: 0, run: () => textToBytes(traits.model) },
      [commandCodes.readSensorId]: { takes: 0, run: () => textToBytes(physicalId) },
      [commandCodes.readCsrChunk]: {
        takes: 2,
        run(args) {
          const offset = decodeUint16(args, 'little-endian');
          // With 470 bytes, the offsets 0, 200 and 400 give 200, 200 and 70 bytes. Offset 470 is
          // still allowed and gives the size with no data; 471 is refused.
          if (offset > csr.length) return resultCodes.badArguments;
          return withSize(csr.length, csr.slice(offset, offset + csrChunkLength));
        },
      },
      [commandCodes.readCsrSignature]: {
        takes: 2,
        run(args) {
          const signature = signatureOf(physicalId, traits.signatureForm);
          // The signature goes out in one piece, so that both argument bytes must be zero.
          return args.some(Boolean) ? resultCodes.badArguments : withSize(signature.length, signature);
        },
      },
      [commandCodes.writeDeviceGroupId]: {
        run(args) {
          // Firmware later than 1.3.1 wants 32 bytes, the ID and 16 zeros behind it; 1.3.1 wants
          // the bare 16.
          const paddingLength = compareVersions(traits.firmware, '1.3.1') > 0 ? 16 : 0;
          const isPaddedRight =
            args.length === groupIdLength + paddingLength && !args.slice(groupIdLength).some(Boolean);
          if (!isPaddedRight) return resultCodes.badArguments;
          // From here on it is being set up anew.
          state.credentials = undefined;
          groupId = args.slice(0, groupIdLength);
          // Emptied, so that the next certificate has to start at offset 0.
          certificate = new Uint8Array();
          return resultCodes.ok;
        },
      },
      [commandCodes.writeCertificateChunk]: {
        run(args) {
          // Fewer than two bytes hold no offset; infinity makes the check below refuse them.
          const offset = args.length < 2 ? Number.POSITIVE_INFINITY : decodeUint16(args, 'little-endian');
          if (offset > certificate.length) return resultCodes.badArguments;
          // A chunk may overlap but leave no gap, and whatever stood behind its offset is cut off.
          // With 400 bytes present, 50 bytes at offset 200 leave 250.
          certificate = concatBytes(certificate.slice(0, offset), args.slice(2));
          return resultCodes.ok;
        },
      },
      [commandCodes.finalizeCommissioning]: {
        takes: 0,
        run() {
          if (!groupId || !isWhole(certificate)) return resultCodes.notReady;
          state.credentials = { groupId, certificate };
          return resultCodes.ok;
        },
      },
      [commandCodes.takeMeasurement]: {
        takes: 0,
        run() {
          state.measurements++;
          return resultCodes.ok;
        },
      },
    };

  return {
    traits,
    state,
    csr,
    answer(message: Uint8Array): Uint8Array {
      const [prefix, code = -1] = message;
      const args = message.slice(2);
      const command = prefix === 0x40 ? commands[code] : undefined;
      if (!command) return Uint8Array.of(resultCodes.unknownCommand);
      // A command that names no fixed number is compared with the number it got, and so passes; it
      // checks its arguments itself.
      if (args.length !== (command.takes ?? args.length)) return Uint8Array.of(resultCodes.badArguments);
      const result = command.run(args);
      // A bare number is a result code and the whole answer; data follow the code for success.
      return typeof result === 'number' ? Uint8Array.of(result) : concatBytes([resultCodes.ok], result);
    },
  };
}

function withSize(size: number, bytes: Uint8Array): Uint8Array {
  return concatBytes(encodeUint16(size, 'little-endian'), bytes);
}

/** In DER a certificate begins with 30 82 and the length of the rest. */
function isWhole(certificate: Uint8Array): boolean {
  // The four bytes of the header count too: 30 82 01 00 asks for 4 + 256 = 260 bytes in all.
  const [tag, lengthForm, high = 0, low = 0] = certificate;
  return tag === 0x30 && lengthForm === 0x82 && certificate.length === 4 + high * 256 + low;
}

function signatureOf(physicalId: string, form: SensorTraits['signatureForm']): Uint8Array {
  if (form === 'raw') return steadyBytes(`signature ${physicalId}`, 64);
  // Tag, length and 32 bytes make 34, and two such integers the 68 of the sequence. The leading
  // 0x40 keeps the number positive and free of leading zeros, as DER demands.
  const integer = (name: string) => [0x02, 32, 0x40, ...steadyBytes(`${name} ${physicalId}`, 31)];
  return Uint8Array.of(0x30, 68, ...integer('r'), ...integer('s'));
}

/** The same text always gives the same bytes. */
function steadyBytes(seed: string, length: number): Uint8Array {
  let bits = textToBytes(seed).reduce((sum, byte) => Math.imul(sum, 31) + byte, 0);
  return Uint8Array.from({ length }, () => {
    bits = Math.imul(bits, 1664525) + 1013904223;
    // The top byte is taken, as the low bits of such a generator repeat after a short while.
    return bits >>> 24;
  });
}
