import type { BluetoothFacility } from './bluetooth-facility';

/**
 * What the phone app offers the page it runs. The app's native side sets this one object before the program
 * loads; a browser has none. Each facility may be missing, and whoever uses one does nothing without it.
 */
export interface PhoneShell {
  platformId: string;
  /** Calls an action of a native service. The callbacks may be called more than once. */
  exec(
    onSuccess: (answer: unknown) => void,
    onError: (failure: unknown) => void,
    service: string,
    action: string,
    args: unknown[],
  ): void;
  /** The identifiers of the app's own native plugins. The program installs their bridges (`plugins/`). */
  plugins?: readonly string[];
  device?: DeviceInformation;
  secureStorage?: SecureStorageFacility;
  inAppBrowser?: InAppBrowserFacility;
  deepLinks?: DeepLinkFacility;
  bluetooth?: BluetoothFacility;
  androidPush?: AndroidPushFacility;
  dialogs?: DialogFacility;
  camera?: CameraFacility;
  files?: FileFacility;
  qrScanner?: QrScannerFacility;
  nfc?: NfcFacility;
  wakeLock?: WakeLockFacility;
}

export interface DeviceInformation {
  shellVersion: string;
  manufacturer: string;
  model: string;
  platform: string;
  platformVersion: string;
}

export interface SecureStorageFacility {
  /** Rejects where the phone can't keep a secret, for example without a screen lock. */
  open(serviceName: string): Promise<SecureStore>;
}

export interface SecureStore {
  /** Rejects when nothing is stored under the key. */
  get(key: string): Promise<string>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}

export interface InAppBrowserFacility {
  /** Opens an address in a browser above the app, or with "_system" in the phone's own browser. */
  open(address: string, target: '_blank' | '_system', options?: string): InAppBrowserWindow;
}

export interface InAppBrowserWindow {
  /** "loadstart" and "loaderror" come with the address of the page in question. */
  addEventListener(
    type: 'loadstart' | 'loaderror' | 'exit',
    listener: (event: { url: string }) => void,
  ): void;
  close(): void;
}

export interface DeepLinkFacility {
  /** Sets the one listener for links into the app. A link that started the app is kept for it. */
  onLink(listener: (address: string) => void): void;
}

/** A push as Android delivers it: `origin` and `arguments` are JSON texts. */
export interface AndroidPushPayload {
  type?: string;
  uuid?: string;
  date?: string;
  origin?: string;
  arguments?: string;
  wasTapped: boolean;
}

export interface AndroidPushFacility {
  /** The push whose tap started the app, if one did. */
  getInitialPushPayload(): Promise<AndroidPushPayload | null>;
  onNotification(listener: (payload: AndroidPushPayload) => void): void;
  getToken(): Promise<string | null>;
  onTokenRefresh(listener: (token: string) => void): void;
}

export interface DialogFacility {
  /** Answers with the chosen button, counted from 1, or 0 when the dialog was closed without a choice. */
  confirm(message: string, title: string, buttonLabels: string[]): Promise<number>;
}

export const cameraSources = { photoLibrary: 0, camera: 1 } as const;
export type CameraSource = (typeof cameraSources)[keyof typeof cameraSources];

export interface CameraFacility {
  /** Answers with the address of a JPEG file. Rejects when the user comes back without a picture. */
  getPicture(options: {
    sourceType: CameraSource;
    /** From 0 to 100. */
    quality: number;
    /** Pixels, like `targetHeight`; the picture keeps its proportions. */
    targetWidth: number;
    targetHeight: number;
    correctOrientation: boolean;
  }): Promise<string>;
  /** Deletes the files of the pictures taken so far. */
  cleanUp(): Promise<void>;
}

export interface FileFacility {
  read(address: string): Promise<ArrayBuffer>;
}

export interface QrScannerStatus {
  authorized: boolean;
  denied: boolean;
  canOpenSettings: boolean;
}

export interface QrScannerFacility {
  getStatus(): Promise<QrScannerStatus>;
  openSettings(): void;
  /** Asks for the camera. Rejects with an error named "CAMERA_ACCESS_DENIED" when the user refuses it. */
  prepare(): Promise<QrScannerStatus>;
  /** Shows the camera's picture behind the page. */
  show(): Promise<void>;
  /** The text of the next code seen, or nothing when the scan was stopped. */
  scan(): Promise<string | undefined>;
  stop(): void;
  /** Frees the camera. */
  release(): void;
}

export interface NfcTag {
  techTypes: string[];
  /** Bytes as the platform reports them: signed, the least significant first. */
  id: number[];
}

/** Its promises are rejected with a text or an error. */
export interface NfcFacility {
  /** Rejects with "NFC_DISABLED" while it is switched off, and with anything else where there is none. */
  checkEnabled(): Promise<void>;
  openSettings(): void;
  /** Android: reports every tag of the given kinds until reader mode is left. */
  enterReaderMode(flags: number, onTag: (tag: NfcTag) => void): Promise<void>;
  leaveReaderMode(): Promise<void>;
  /** iOS: hears the tags that a scan session finds. */
  addTagListener(listener: (event: { tag: NfcTag }) => void): void;
  removeTagListener(listener: (event: { tag: NfcTag }) => void): void;
  /** iOS: shows the system's scan sheet until the session ends. Rejects when it ends in failure. */
  startSession(alertText: string): Promise<void>;
  setAlertText(alertText: string): void;
  /** iOS: lets the session look for another tag. */
  restartPolling(): Promise<void>;
  /** Connects to the tag that was found last. */
  connect(technology: string, timeout: number): Promise<{ maxTransceiveLength?: number } | undefined>;
  /** Exchanges one ISO 15693 frame. */
  transceive(frame: Uint8Array): Promise<Uint8Array | undefined>;
  /** On iOS it ends the session too, whose sheet shows the message. */
  close(message: string, isSuccess: boolean): Promise<void>;
}

/** What `enterReaderMode` takes, added up. */
export const nfcReaderFlags = {
  FLAG_READER_NFC_V: 0x8,
  FLAG_READER_SKIP_NDEF_CHECK: 0x80,
  FLAG_READER_NO_PLATFORM_SOUNDS: 0x100,
};

export interface WakeLockFacility {
  acquire(): Promise<void>;
  release(): Promise<void>;
}

declare global {
  interface Window {
    phoneShell?: PhoneShell;
  }

  interface DocumentEventMap {
    /** The phone's facilities can be used from now on. */
    deviceready: Event;
    /** The app has come back to the foreground. */
    resume: Event;
    online: Event;
    offline: Event;
  }
}

/** Asks the global object, not the window: reducers and requests work without a page too. */
export function getPhoneShell(): PhoneShell | undefined {
  return (globalThis as Pick<Window, 'phoneShell'>).phoneShell;
}

export function isPhoneShell(): boolean {
  return getPhoneShell() !== undefined;
}

export type Platform = 'browser' | 'android' | 'ios';

export function getPlatform(): Platform {
  const id = getPhoneShell()?.platformId;
  return id === 'android' || id === 'ios' ? id : 'browser';
}

export function isIos(): boolean {
  return getPlatform() === 'ios';
}

export function isAndroid(): boolean {
  return getPlatform() === 'android';
}
