import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import type { ModalDefinition } from '#src/routing/modal-definitions';
import { OfferedDialog } from '../dialogs/offered-dialog';
import { type ActionModalEntry, ActionsMenu } from './actions-menu';

interface DialogAction {
  /** Stands in the address while the dialog is open. */
  value: string;
  textKey: string;
  modal: ActionModalEntry;
}

interface DialogActionsMenuProps
  extends Omit<ComponentProps<typeof ActionsMenu>, 'options' | 'actionModals'> {
  /** With false in the place of one that isn't offered now. */
  actions: (DialogAction | false)[];
}

/** An `ActionsMenu` in which every option opens a dialog. */
export function DialogActionsMenu({ actions, ...props }: DialogActionsMenuProps) {
  const { t } = useTranslation();
  const offered = actions.filter((action) => action !== false);
  return (
    <ActionsMenu
      {...props}
      options={offered.map(({ value, textKey }) => ({ value, label: t(textKey) }))}
      actionModals={Object.fromEntries(offered.map(({ value, modal }) => [value, modal]))}
    />
  );
}

/** The action that opens a dialog of the table of definitions. */
export function dialogAction<Props extends object>(
  value: string,
  modalDefinition: ModalDefinition<Props>,
  props: NoInfer<Props>,
): DialogAction {
  return {
    value,
    textKey: modalDefinition.text,
    modal: (onDismiss) => <OfferedDialog modalDefinition={modalDefinition} props={{ ...props, onDismiss }} />,
  };
}
