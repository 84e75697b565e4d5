/** Bytes as a platform may hand them over: signed ones count as their unsigned twins. */
type Bytes = ArrayLike<number>;

/** Two lower-case digits for each byte, without separators. */
export function bytesToHex(bytes: Bytes): string {
  return Array.from(Uint8Array.from(bytes), (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** Blanks between the bytes are allowed. Throws on anything else: a device would keep a wrong value for good. */
export function hexToBytes(text: string): Uint8Array<ArrayBuffer> {
  const digits = text.replace(/\s/g, '');
  if (!/^([0-9a-f]{2})*$/i.test(digits)) throw new Error('Not a hexadecimal text');
  return Uint8Array.from(digits.match(/../g) ?? [], (pair) => Number.parseInt(pair, 16));
}

export function bytesToBase64(bytes: Bytes): string {
  return btoa(Array.from(Uint8Array.from(bytes), (byte) => String.fromCharCode(byte)).join(''));
}

/** Skips white space, and throws on a text that isn't base64. */
export function base64ToBytes(text: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
}

/** In UTF-8, in a buffer that holds nothing else. */
export function textToBytes(text: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(new TextEncoder().encode(text));
}

export function bytesToText(bytes: Bytes): string {
  return new TextDecoder().decode(Uint8Array.from(bytes));
}

export function concatBytes(...parts: Bytes[]): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(parts.flatMap((part) => Array.from(part)));
}

/** Gateways put the high byte first, sensors the low one. */
type ByteOrder = 'big-endian' | 'little-endian';

export function encodeUint16(value: number, order: ByteOrder): Uint8Array<ArrayBuffer> {
  const bytes = Uint8Array.of(value >> 8, value);
  return order === 'big-endian' ? bytes : bytes.reverse();
}

/** The number in the first two bytes. Throws when there are fewer. */
export function decodeUint16(bytes: Bytes, order: ByteOrder): number {
  return new DataView(Uint8Array.from(bytes).buffer).getUint16(0, order === 'little-endian');
}

/** A certificate signing request as the service takes it: its base64 stands on one line. */
export function csrToPem(csr: Bytes): string {
  return `-----BEGIN CERTIFICATE REQUEST-----\n${bytesToBase64(csr)}\n-----END CERTIFICATE REQUEST-----`;
}

export function certificatePemToDer(pem: string): Uint8Array<ArrayBuffer> {
  return base64ToBytes(pem.replace(/-----.*?-----/g, ''));
}
