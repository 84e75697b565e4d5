import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { NfcTag } from '#src/platform/phone-shell';
import { useEventCallback } from '#src/shared/use-event-callback';
import { dropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { startNFCSessionForIOS } from '../../nfc/ios-scan-session';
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

/** Holds for the whole program: a touch may outlast its screen, and the mailbox serves one at a time. */
let isTouchRunning = false;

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
  const handleTag = useEventCallback(async (tag: NfcTag, signal: AbortSignal) => {
    if (isTouchRunning) {
      console.info('Ignoring an NFC tag: another one is being dealt with.');
      onIgnoredTag?.();
      return;
    }
    isTouchRunning = true;
    try {
      await onTag(tag, signal);
    } finally {
      isTouchRunning = false;
    }
  });

  useEffect(() => {
    const screen = new AbortController();
    const sessionListener = addNfcSessionInvalidatedListener(close);
    const endSession = startSession();
    const tagListener = addNfcTagListener(async ({ tag }) => {
      await handleTag(tag, screen.signal);
      if (screen.signal.aborted) endSession();
    });
    isOpen.current = true;
    return () => {
      isOpen.current = false;
      removeNfcTagListener(tagListener);
      removeNfcSessionInvalidatedListener(sessionListener);
      screen.abort();
      // A touch that is under way still needs the session, and ends it when the touch is over.
      if (!isTouchRunning) endSession();
    };
  }, [close, handleTag, startSession]);

  return close;
}
