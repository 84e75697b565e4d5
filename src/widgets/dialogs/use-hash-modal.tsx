import { useEffect, useRef, useState } from 'react';
import { getHistory } from '../../routing/hash-history';
import type { ModalDefinition } from '../../routing/modal-definitions';
import { useLocation } from '../../routing/use-location';
import { useIsMounted } from '../../shared/use-is-mounted';
import { OfferedDialog } from './offered-dialogs';

interface HashModalOptions<Props extends object> {
  modalDefinition: ModalDefinition<Props>;
  props: NoInfer<Props>;
  /** Opens the dialog at first, whatever the address says. */
  overrideShow?: boolean;
  onVisibilityChange?: (isOpen: boolean) => void;
}

export function useHashModal<Props extends object>({
  modalDefinition,
  props,
  overrideShow = false,
  onVisibilityChange,
}: HashModalOptions<Props>) {
  const { id } = modalDefinition;
  const [, openId, params] = /^#([^,]*)(?:,(.*))?$/s.exec(useLocation().hash) ?? [];
  const [wasHidden, setWasHidden] = useState(false);
  const isOpen = overrideShow ? !wasHidden : openId === id;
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
    showModal: () => goTo(`#${id}`),
    hideModal,
    modal: isOpen && (
      <OfferedDialog modalDefinition={modalDefinition} props={{ ...props, params, onDismiss: hideModal }} />
    ),
  };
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
