/*
 * Two dialogs, one to create a custom asset class and one to change it, share a single form
 * dialog. That form keeps the typed texts as a draft, converts them on each render and asks for a
 * request only while all fields are valid. Creating passes the entered class straight on. Editing
 * fetches the stored class again at save time and merges in just the changed fields, so that a
 * save does not undo a change made elsewhere.
 */
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import type { AssetClass } from '#src/model/wire-records';
import { changeStored } from '#src/service/change-stored';
import { readAgain } from '#src/service/changes';
import {
  createAssetClassRequest,
  getAssetClassRequest,
  updateAssetClassRequest,
} from '#src/service/requests/asset-classes';
import { showError } from '#src/store/flash-messages';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useChangedFields } from '#src/widgets/dialogs/use-changed-fields';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { Alert, SpaceBetween } from '#src/widgets/kit-facade';
import { AssetClassForm } from './asset-class-form';
import {
  type AssetClassDraft,
  applyEdit,
  type EnteredAssetClass,
  readDraft,
  toDraft,
} from './asset-class-rules';

export function AddAssetClassModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  return (
    <FormModal
      header={t('asset_class.create_custom')}
      toRequest={createAssetClassRequest}
      successPhrase="asset_class.create_success"
      data-cy="asset-class-add"
      onDismiss={onDismiss}
    />
  );
}

/**
 * `EditDialog` can be used above its definition because function declarations are hoisted; as a
 * `const` arrow function it would fail here when the module loads.
 */
export const EditAssetClassModal = withSubject('assetClass', EditDialog);

function EditDialog({ assetClass, onDismiss }: { assetClass: AssetClass; onDismiss: () => void }) {
  const { t } = useTranslation();
  const { AssetClassId = '', AssetClassName } = assetClass;
  const save: FormModalProps['toRequest'] = (entered, changed) =>
    changeStored(AssetClassId, getAssetClassRequest({ AssetClassId }), ({ AssetClass: stored }) => {
      const edited = applyEdit(stored, entered, changed);
      // A missing limit counts as 0, so a class without any limits fails the check below too, as 0
      // <= 0.
      const { WarningThreshold = 0, AlarmThreshold = 0 } = edited.AssetClassThresholds ?? {};
      // One limit was changed here, the other elsewhere: the next form has to start with that one.
      if (AlarmThreshold <= WarningThreshold) {
        // The throw has to come last: it leaves the callback before an update request is built, so
        // nothing after it would run.
        void showError('asset_class.errors.alarm_greater');
        readAgain();
        throw new Error('The thresholds of the class are out of order');
      }
      // `applyEdit` returns only name, description and thresholds, so the id has to be added here.
      return updateAssetClassRequest({ AssetClass: { AssetClassId, ...edited } });
    });
  return (
    <FormModal
      header={t('asset_class.edit.title', { assetClass: AssetClassName })}
      assetClass={assetClass}
      toRequest={save}
      successPhrase="asset_class.edit.edit_success"
      onDismiss={onDismiss}
    >
      <Alert type="info" header={t('asset_class.edit.note_title')}>
        {t('asset_class.edit.note_body')}
      </Alert>
    </FormModal>
  );
}

interface FormModalProps {
  header: string;
  /** What the form starts with. */
  assetClass?: AssetClass;
  /**
   * Called while rendering, whenever the entries are valid, and not just on confirm. It must
   * therefore only build the request and leave the sending to `doRequest`.
   */
  toRequest: (
    entered: EnteredAssetClass,
    changed: Partial<AssetClassDraft>,
  ) => { doRequest: () => Promise<unknown> };
  successPhrase: string;
  onDismiss: () => void;
  /** Stand above the form. */
  children?: ReactNode;
  'data-cy'?: string;
}

function FormModal({ assetClass, toRequest, successPhrase, children, ...props }: FormModalProps) {
  const { t } = useTranslation();
  const { userPreferences } = useAppContext();
  // The initializer runs on the first render only, so a newer `assetClass` does not overwrite what
  // was typed.
  const [draft, setDraft] = useState(() => toDraft(assetClass, userPreferences));
  const changed = useChangedFields(draft);
  const entered = readDraft(draft, userPreferences);
  // A renamed class is announced by its old name; a new one has only the name in the draft.
  const { loading, onConfirm } = useConfirmRequest({
    request: entered && toRequest(entered, changed),
    successPhrase,
    successArgs: { assetClass: assetClass?.AssetClassName ?? draft.name },
    onDismiss: props.onDismiss,
  });

  return (
    <AppModal
      {...props}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmDisabled={!entered}
      confirmLoading={loading}
      onConfirm={onConfirm}
    >
      <SpaceBetween size="m">
        {children}
        <AssetClassForm
          draft={draft}
          onChange={(changed) => setDraft((before) => ({ ...before, ...changed }))}
        />
      </SpaceBetween>
    </AppModal>
  );
}
