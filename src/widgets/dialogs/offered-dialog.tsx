import type { ModalDefinition } from '#src/routing/modal-definitions';
import { findOfferedDialog, type HashModalProps } from './dialog-offers';
import { DialogOnDemand } from './dialog-on-demand';

interface OfferedDialogProps<Props extends object> {
  modalDefinition: ModalDefinition<Props>;
  props: NoInfer<Props> & HashModalProps;
}

/** Shows a dialog of the table; one that nobody offers opens nothing. */
export function OfferedDialog<Props extends object>({ modalDefinition, props }: OfferedDialogProps<Props>) {
  const code = findOfferedDialog(modalDefinition);
  return code && <DialogOnDemand code={code} props={props} />;
}
