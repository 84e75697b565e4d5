import type { ComponentType } from 'react';
import type { ModalDefinition } from '#src/routing/modal-definitions';
import { type OnDemand, onDemand } from '#src/shared/on-demand';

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

export function findOfferedDialog<Props extends object>(modalDefinition: ModalDefinition<Props>) {
  return offered.get(modalDefinition) as OnDemand<Dialog<Props>> | undefined;
}
