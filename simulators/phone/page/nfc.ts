/*
 * Simulates the phone's NFC reader for a tag presented through `tag`. The tag goes first to the
 * reader-mode callback, if one is set, then to the registered listeners.
 */
import type { NfcFacility, NfcTag } from '../../../src/platform/phone-shell';

/** The tag of a sensor; its identifier ends with the maker's and the chip's codes. */
const sensorTag: NfcTag = {
  techTypes: ['android.nfc.tech.NfcV'],
  id: [0x11, 0x22, 0x33, 0x44, 0x55, 0x25, 0x02, -32],
};

export function createNfc() {
  let onTag: ((tag: NfcTag) => void) | undefined;
  const listeners = new Set<(event: { tag: NfcTag }) => void>();

  const facility: NfcFacility = {
    async enterReaderMode(_, listener) {
      // There is one callback at a time; entering again replaces it.
      onTag = listener;
    },
    async leaveReaderMode() {
      onTag = undefined;
    },
    addTagListener: (listener) => void listeners.add(listener),
    removeTagListener: (listener) => void listeners.delete(listener),
  };
  return {
    facility,
    tag(tag = sensorTag) {
      onTag?.(tag);
      for (const listener of listeners) listener({ tag });
    },
  };
}
