import { useEffect, useRef, useState } from 'react';
import { getHistory } from '#src/routing/hash-history';
import type { ModalDefinition } from '#src/routing/modal-definitions';
import { useLocation } from '#src/routing/use-location';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { OfferedDialog } from './offered-dialog';

interface HashModalOptions<Props extends object> {
  modalDefinition: ModalDefinition<Props>;
  props: NoInfer<Props>;
  /** Where the page has several records, names the one that the dialog is about: in the address, after a comma. */
  subjectId?: string;
  /** Opens the dialog at first, whatever the address says. */
  overrideShow?: boolean;
  onVisibilityChange?: (isOpen: boolean) => void;
}

export function useHashModal<Props extends object>({
  modalDefinition,
  props,
  subjectId,
  overrideShow = false,
  onVisibilityChange,
}: HashModalOptions<Props>) {
  const { id } = modalDefinition;
  const [, openId, params] = /^#([^,]*)(?:,(.*))?$/s.exec(useLocation().hash) ?? [];
  const [wasHidden, setWasHidden] = useState(false);
  const subject = subjectId && encodeURIComponent(subjectId);
  const isOpen = overrideShow ? !wasHidden : openId === id && (!subject || params === subject);
  const isMounted = useIsMounted();
  useChange(isOpen, onVisibilityChange);

  function goTo(hash: string) {
    const { pathname, search } = getHistory().location;
    getHistory().push(pathname + search + hash);
  }
  function hideModal() {
    if (!isMounted.current) return;
    setWasHidden(true);
    goTo('');
  }

  return {
    showModal: () => goTo(subject ? `#${id},${subject}` : `#${id}`),
    hideModal,
    modal: isOpen && (
      <OfferedDialog
        key={subject}
        modalDefinition={modalDefinition}
        props={{ ...props, params, onDismiss: hideModal }}
      />
    ),
  };
}

/** Whether the end of the address opens a dialog about this record. */
export function namesSubject(hash: string, subjectId: string): boolean {
  return hash.endsWith(`,${encodeURIComponent(subjectId)}`);
}

/** Reports every new value but the first. */
function useChange<Value>(value: Value, onChange: ((value: Value) => void) | undefined) {
  const reported = useRef(value);
  useEffect(() => {
    if (reported.current === value) return;
    reported.current = value;
    onChange?.(value);
  }, [value, onChange]);
}
