/** Without vowels and look-alikes, so that a code neither spells a word nor is misread. */
const alphabet = 'BCDFGHJKLMNPQRSTVWXZ23456789';
const checkedLength = 9;

/** A code opens the demonstration project; its last character guards against a typing error. */
export function isValidMockProjectCode(text: string): boolean {
  const characters = [...text];
  const checked = characters.slice(0, checkedLength);
  return (
    characters.length === checkedLength + 1 &&
    checked.every((character) => alphabet.includes(character)) &&
    characters[checkedLength] === checkCharacter(checked)
  );
}

function checkCharacter(characters: string[]): string {
  const sum = characters.reduce((total, character) => total + character.charCodeAt(0), 0);
  return alphabet.charAt(sum % alphabet.length);
}
