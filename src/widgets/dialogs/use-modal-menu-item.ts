import { useTranslation } from 'react-i18next';
import type { ModalDefinition } from '#src/routing/modal-definitions';
import { useHashModal } from './use-hash-modal';

/** A dialog as an item of a `ButtonDropdown`. `onClick` takes the clicks on all items and heeds its own. */
export function useModalMenuItem<Props extends object>(
  modalDefinition: ModalDefinition<Props>,
  props: NoInfer<Props>,
  subjectId?: string,
) {
  const { t } = useTranslation();
  const { modal, showModal } = useHashModal({ modalDefinition, props, subjectId });
  const { id, text } = modalDefinition;
  return {
    modal,
    item: { id, text: t(text) },
    onClick({ detail }: { detail: { id: string } }) {
      if (detail.id === id) showModal();
    },
  };
}
