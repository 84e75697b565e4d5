import type { UnknownAction } from '@reduxjs/toolkit';
import { useState } from 'react';
import { getHistory } from '#src/routing/hash-history';
import { isCancel } from '#src/service/request-error';
import { beginSequence, type SendNext } from '#src/service/request-handle';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { showSuccess } from '#src/store/flash-messages';
import { currentSession } from '#src/store/session';
import { useAppDispatch } from '#src/store/store';

interface ConfirmRequestOptions<Reply> {
  /** What takes several requests sends them by `sendNext`, and so ends with the dialog. */
  request?: { doRequest: (sendNext: SendNext) => Promise<Reply> };
  /** Closes the dialog, whether the request succeeded or not: a failure has been shown by then. */
  onDismiss?: () => void;
  action?: UnknownAction;
  successPhrase?: string;
  successArgs?: Record<string, unknown>;
  onSuccess?: (reply: Reply) => void;
  onError?: (error: unknown) => void;
}

/** What the confirm button of a dialog does when it sends a request. */
export function useConfirmRequest<Reply>({
  request,
  onDismiss,
  action,
  successPhrase,
  successArgs,
  onSuccess,
  onError,
}: ConfirmRequestOptions<Reply>) {
  const dispatch = useAppDispatch();
  const isMounted = useIsMounted();
  const [loading, setLoading] = useState(false);

  async function onConfirm() {
    if (!request || loading) return;
    setLoading(true);
    let isDone = false;
    const address = getHistory().location;
    const session = currentSession();
    try {
      const reply = await request.doRequest(beginSequence(() => isMounted.current));
      // The next user has nothing to do with it.
      if (session !== currentSession()) return;
      if (successPhrase) void showSuccess(successPhrase, successArgs);
      if (action) dispatch(action);
      onSuccess?.(reply);
      isDone = true;
      // A deletion takes the dialog away with its subject, while the address goes on naming it.
      if (!isMounted.current && address.hash && getHistory().location === address) onDismiss?.();
    } catch (error) {
      if (!isCancel(error) && session === currentSession()) onError?.(error);
    } finally {
      // Without `onDismiss` a success leads elsewhere, and until that has come another click would send all again.
      if (isMounted.current && (onDismiss || !isDone)) {
        setLoading(false);
        onDismiss?.();
      }
    }
  }

  return { loading, onConfirm };
}
