import { onTestFinished, vi } from 'vitest';
import type { PhoneShell } from '#src/platform/phone-shell';
import { createNfcReader } from '../../../simulators/phone/page/nfc/nfc-reader';
import { runNfcReader } from '../nfc/nfc-reader';

/** Makes a test run on a phone with the simulated NFC reader, listening as it does behind every page. */
export async function startFixturePhone(platformId: 'android' | 'ios' = 'android') {
  const onSheet = vi.fn();
  const reader = createNfcReader({ isIos: platformId === 'ios', onSheet });
  const wakeLock = { acquire: vi.fn(async () => {}), release: vi.fn(async () => {}) };
  const shell: PhoneShell = { platformId, exec() {}, nfc: reader.facility, wakeLock };
  const layout = new AbortController();
  vi.stubGlobal('phoneShell', shell);
  onTestFinished(() => {
    layout.abort();
    Reflect.deleteProperty(globalThis, 'phoneShell');
  });
  await runNfcReader(reader.facility, layout.signal);
  return { ...reader.controls, nfc: reader.facility, sensorWith: reader.sensorWith, onSheet, wakeLock };
}
