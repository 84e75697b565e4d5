import type { modalDefinitions, RoleChange } from '#src/routing/modal-definitions';

export interface RoleDialogProps extends RoleChange {
  onDismiss: () => void;
}

/** What the dialog of a definition gets. */
export type PropsOf<Id extends keyof typeof modalDefinitions> = RoleDialogProps &
  NonNullable<(typeof modalDefinitions)[Id]['props']>;
