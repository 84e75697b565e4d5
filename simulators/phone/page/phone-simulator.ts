import type { BluetoothControls } from './bluetooth/adapter';
import type { NfcControls } from './nfc/nfc-reader';
import type { Push } from './pushes';
import type { Launch, PhoneSettings } from './settings';

/** Plays what happens to a phone, from the panel as from a test. */
export interface PhoneSimulator extends BluetoothControls, NfcControls {
  /** Starts the app anew, on a phone with other settings, or because of a tapped link or push. */
  restart(changes?: Partial<PhoneSettings>, launch?: Launch): void;
  openDeepLink(address: string): void;
  push(push: Push, wasTapped?: boolean): void;
  refreshPushToken(): void;
  setOnline(isOnline: boolean): void;
  /** The app comes back to the foreground. */
  resume(): void;
  /** Holds a QR code in front of the camera. */
  scan(text: string): void;
  /** Presses a button of the open dialog, counted from 1; 0 closes it without a choice. */
  answerConfirm(button: number): void;
  /** The in-app browser can't load its page. */
  failPage(): void;
}

declare global {
  interface Window {
    phoneSimulator: PhoneSimulator;
  }
}
