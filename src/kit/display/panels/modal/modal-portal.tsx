import { Portal } from '#src/kit/core/overlay/portal';
import { InternalModal, type InternalModalProps } from './internal-modal';

export interface ModalPlacementProps {
  /** Where on the page the dialog is rendered; its body without it. */
  modalRoot?: HTMLElement;
  /** Supplies that element when the dialog is first rendered. */
  getModalRoot?: () => HTMLElement;
  /** Takes it back when the dialog has gone. */
  removeModalRoot?: (container: HTMLElement) => void;
}

export function ModalPortal({
  modalRoot,
  getModalRoot,
  removeModalRoot,
  ...props
}: InternalModalProps & ModalPlacementProps) {
  return (
    <Portal container={modalRoot} getContainer={getModalRoot} removeContainer={removeModalRoot}>
      <InternalModal {...props} />
    </Portal>
  );
}
