import { inspect } from 'node:util';
import { bytesToBase64, bytesToHex } from '#src/shared/bytes';

/** All that a developer's console would show of a value, without white space. */
export function toTrace(value: unknown): string {
  const whole = {
    depth: 8,
    maxArrayLength: null,
    maxStringLength: null,
    breakLength: Number.POSITIVE_INFINITY,
  };
  return inspect(value, { ...whole, compact: true }).replace(/\s/g, '');
}

/** The forms in which the bytes of a secret would stand in a trace. */
export function spellingsOf(secret: Uint8Array): string[] {
  return [bytesToHex(secret), bytesToBase64(secret).replace(/.=+$/, ''), secret.join()];
}
