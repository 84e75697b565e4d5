/*
 * Stands in for the camera's scanner: a scan stays pending until a text is held in front of it or
 * the app stops, and both end it the same way.
 */
import type { QrScannerFacility, QrScannerStatus } from '#src/platform/phone-shell';
import type { Permission } from './permission';

export function createQrScanner(camera: Permission, openSettings: () => void) {
  let answerScan: ((text: string | undefined) => void) | undefined;

  const getStatus = async (): Promise<QrScannerStatus> => ({
    authorized: camera.read() === 'allowed',
    denied: camera.read() === 'denied',
    canOpenSettings: true,
  });
  const endScan = (text?: string) => {
    // Stopping resolves the scan with undefined rather than failing it. With no scan pending, a
    // text is dropped.
    answerScan?.(text);
    answerScan = undefined;
  };

  const facility: QrScannerFacility = {
    getStatus,
    openSettings,
    async prepare() {
      if (!(await camera.request())) {
        throw Object.assign(new Error('The user refused the camera'), { name: 'CAMERA_ACCESS_DENIED' });
      }
      return getStatus();
    },
    // The pattern plays the camera's picture, behind the page.
    async show() {
      document.documentElement.style.background =
        'repeating-conic-gradient(#345 0 25%, #567 0 50%) 0 0 / 8rem 8rem';
    },
    scan: () =>
      new Promise((resolve) => {
        answerScan = resolve;
      }),
    stop: () => endScan(),
    release() {
      endScan();
      document.documentElement.style.background = '';
    },
  };
  return { facility, scan: endScan };
}
