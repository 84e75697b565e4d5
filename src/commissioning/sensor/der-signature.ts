import { concatBytes } from '#src/shared/bytes';

const rawLength = 64;

/** The service takes a signature in DER. Some sensors give it so, others as the bare numbers r and s. */
export function toDerSignature(signature: Uint8Array): Uint8Array {
  return signature.length === rawLength ? rawSignatureToDer(signature) : signature;
}

function rawSignatureToDer(raw: Uint8Array): Uint8Array {
  const numbers = concatBytes(toInteger(raw.slice(0, rawLength / 2)), toInteger(raw.slice(rawLength / 2)));
  return concatBytes([0x30, numbers.length], numbers);
}

/** A first bit of 1 would make the number negative. Leading zeros stay: the service is used to them. */
function toInteger(bytes: Uint8Array): Uint8Array {
  const [first = 0] = bytes;
  const value = concatBytes(first >= 0x80 ? [0x00] : [], bytes);
  return concatBytes([0x02, value.length], value);
}
