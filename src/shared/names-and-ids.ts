/** Without vowels, so that no identifier spells a word. */
const idCharacters = 'bcdfghjklmnpqrstvwxz0123456789';

/** A random text for the path of something new. */
export function randomId(length = 10): string {
  let id = '';
  while (id.length < length) {
    for (const byte of crypto.getRandomValues(new Uint8Array(length - id.length))) {
      // The bytes above the last full round of characters would favour the first ones.
      if (byte < 256 - (256 % idCharacters.length)) id += idCharacters[byte % idCharacters.length];
    }
  }
  return id;
}

/** Letters, numbers, punctuation and spaces pass; symbols, line breaks and spaces alone don't. */
function isValidName(name: string, maxLength: number): boolean {
  return /^[\p{L}\p{N}\p{P}\p{Zs}]+$/u.test(name) && /\S/.test(name) && [...name].length <= maxLength;
}

export const isValidName60 = (name: string) => isValidName(name, 60);
export const isValidName128 = (name: string) => isValidName(name, 128);
export const isValidName255 = (name: string) => isValidName(name, 255);
