import type { ReactNode } from 'react';
import { useExitBlocker } from '#src/routing/use-exit-blocker';
import { AppModal } from './app-modal';
import { useCloseOnBack } from './use-close-on-back';

interface ExitPromptProps {
  /** There are unsaved changes. */
  when: boolean;
  showPrompt: boolean;
  setShowPrompt: (isShown: boolean) => void;
  title: string;
  description: ReactNode;
  confirmText: string;
  cancelText: string;
  reloadText?: string;
  /** Only the ways out of the signed-in program are held back. */
  allowNavigation?: boolean;
  /** Both answer whether the user goes on to where they wanted to. */
  onConfirm: () => boolean;
  onCancel: () => boolean;
  'data-cy'?: string;
}

/** Keeps the user on the page until they have decided what becomes of their changes. */
export function ExitPrompt({
  when,
  showPrompt,
  setShowPrompt,
  title,
  description,
  confirmText,
  cancelText,
  reloadText,
  allowNavigation,
  onConfirm,
  onCancel,
  'data-cy': dataCy,
}: ExitPromptProps) {
  const onHeld = () => setShowPrompt(true);
  const { proceed, forget } = useExitBlocker({ when, allowNavigation, reloadText, onHeld });

  function stay() {
    forget();
    setShowPrompt(false);
  }
  useCloseOnBack(stay, showPrompt);

  function decide(choice: () => boolean) {
    if (choice()) proceed();
    stay();
  }

  return (
    showPrompt && (
      <AppModal
        data-cy={dataCy}
        header={title}
        confirmText={confirmText}
        cancelText={cancelText}
        onConfirm={() => decide(onConfirm)}
        onCancel={() => decide(onCancel)}
        onDismiss={stay}
      >
        {description}
      </AppModal>
    )
  );
}
