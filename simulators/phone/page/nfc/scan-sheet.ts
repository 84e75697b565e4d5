import { element } from '../element';

/** Milliseconds for which the last words stay. */
const farewellTime = 2500;

/** The sheet that iOS shows during a scan session. It leaves the panel within reach, to touch a sensor with. */
export function createScanSheet(root: ShadowRoot, onCancel: () => void) {
  const title = element('h2');
  const text = element('p');
  const cancel = element('button', { textContent: 'Cancel', onclick: onCancel });
  const sheet = element('dialog', { className: 'scan-sheet', ariaLabel: 'NFC scan' }, [title, text, cancel]);
  let farewell: ReturnType<typeof setTimeout> | undefined;

  return (message: string, outcome?: 'success' | 'failure' | 'cancelled') => {
    clearTimeout(farewell);
    title.textContent = outcome ? (outcome === 'success' ? 'Done' : 'Failed') : 'Ready to scan';
    text.textContent = message;
    cancel.style.visibility = outcome ? 'hidden' : '';
    sheet.open = true;
    if (!sheet.isConnected) root.prepend(sheet);
    if (outcome) farewell = setTimeout(() => sheet.remove(), outcome === 'cancelled' ? 0 : farewellTime);
  };
}
