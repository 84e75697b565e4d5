import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { NfcTag } from '#src/platform/phone-shell';
import { useEventCallback } from '#src/shared/use-event-callback';
import { dropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { startNFCSessionForIOS } from '../../nfc/ios-scan-session';
import { leaveNfcConnection } from '../../nfc/nfc-connection';
import {
  addNfcSessionInvalidatedListener,
  addNfcTagListener,
  removeNfcSessionInvalidatedListener,
  removeNfcTagListener,
} from '../../nfc/nfc-listeners';
import { useWakeLock } from '../../use-wake-lock';

interface NfcScreen {
  /** Text key of what the scan sheet of iOS says at first. */
  prompt: string;
  /** Deals with one touch, and never fails. The signal tells that the screen has gone. */
  onTag: (tag: NfcTag, signal: AbortSignal) => Promise<void>;
  /** A tag came while another was being dealt with. */
  onIgnoredTag?: () => void;
  onDismiss?: () => void;
}

/**
 * What every screen does that waits for a sensor. Returns the function that closes it: the user, the touch and
 * iOS may all ask for that, also when it has gone, and only the first counts.
 */
export function useNfcScreen({ prompt, onTag, onIgnoredTag, onDismiss }: NfcScreen): () => void {
  const { t } = useTranslation();
  const isOpen = useRef(false);
  useWakeLock();

  const close = useEventCallback(() => {
    if (!isOpen.current) return;
    isOpen.current = false;
    dropFragment();
    onDismiss?.();
  });
  const startSession = useEventCallback(() => startNFCSessionForIOS(t(prompt)));
  const handleTag = useEventCallback(onTag);
  const ignoreTag = useEventCallback(() => {
    console.info('Ignoring an NFC tag: another one is being dealt with.');
    onIgnoredTag?.();
  });

  useEffect(() => {
    const screen = new AbortController();
    let isTouchRunning = false;
    const tagListener = addNfcTagListener(async ({ tag }) => {
      if (isTouchRunning) return ignoreTag();
      isTouchRunning = true;
      try {
        await handleTag(tag, screen.signal);
      } finally {
        isTouchRunning = false;
      }
    });
    const sessionListener = addNfcSessionInvalidatedListener(close);
    startSession();
    isOpen.current = true;
    return () => {
      isOpen.current = false;
      removeNfcTagListener(tagListener);
      removeNfcSessionInvalidatedListener(sessionListener);
      screen.abort();
      leaveNfcConnection();
    };
  }, [close, handleTag, ignoreTag, startSession]);

  return close;
}
