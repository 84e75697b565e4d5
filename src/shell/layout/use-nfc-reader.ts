import { useEffect } from 'react';
import { getPhoneShell } from '#src/platform/phone-shell';

/** Listens for tags on a phone that has NFC. Nobody else downloads the code for it. */
export function useNfcReader() {
  useEffect(() => {
    const nfc = getPhoneShell()?.nfc;
    if (!nfc) return;
    const layout = new AbortController();
    import('#src/commissioning/nfc/nfc-reader').then(
      ({ runNfcReader }) => runNfcReader(nfc, layout.signal),
      (error) => console.error('Failed to load the NFC reader:', error),
    );
    return () => layout.abort();
  }, []);
}
