import type { NfcTag } from '#src/platform/phone-shell';

const nfcVNames = ['android.nfc.tech.NfcV', 'ISO-15693'];
/** The last three of an identifier's eight bytes: the chip, its maker, and what every ISO 15693 tag has. */
const idEnding = [0x25, 0x02, 0xe0];

export function isSensorTag({ techTypes, id }: NfcTag): boolean {
  const bytes = Uint8Array.from(id);
  return (
    techTypes.some((name) => nfcVNames.includes(name)) &&
    bytes.length === 8 &&
    idEnding.every((byte, index) => bytes[5 + index] === byte)
  );
}
