import type { ComponentType } from 'react';
import type { ModalDefinition } from '../../routing/modal-definitions';
import { type OnDemand, onDemand } from '../../shared/on-demand';
import { DialogOnDemand } from './dialog-on-demand';

/** What every dialog of the table gets, besides what its opener hands over. */
export interface HashModalProps {
  /** What follows the id in the address, after a comma. */
  params?: string;
  onDismiss: () => void;
}

type Dialog<Props> = ComponentType<Props & HashModalProps>;

const offered = new Map<ModalDefinition, OnDemand<unknown>>();

/** Says where the dialog of a definition is to be found when it opens. Called in a folder's `dialogs.ts`. */
export function offerDialog<Props extends object>(
  modalDefinition: ModalDefinition<Props>,
  importDialog: () => Promise<Dialog<NoInfer<Props>>>,
) {
  offered.set(modalDefinition, onDemand(importDialog));
}

interface OfferedDialogProps<Props extends object> {
  modalDefinition: ModalDefinition<Props>;
  props: NoInfer<Props> & HashModalProps;
}

/** Shows a dialog of the table; one that nobody offers opens nothing. */
export function OfferedDialog<Props extends object>({ modalDefinition, props }: OfferedDialogProps<Props>) {
  const code = offered.get(modalDefinition) as OnDemand<Dialog<Props>> | undefined;
  return code && <DialogOnDemand code={code} props={props} />;
}
