/*
 * Shows a button that opens a dialog for changing how a collection looks. Opening copies the
 * owner's preferences into a draft, the controls in the dialog merge their changes into it, and
 * confirming hands the draft over. Cancelling drops it. Nothing is stored here beyond the draft,
 * so a confirmed change lasts only if the owner passes it back in as `preferences`.
 */
import { useContext, useRef, useState } from 'react';
import { CollectionPreferencesMetadataContext } from '#src/kit/core/contexts/collection-preferences-metadata';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { useUpdateEffect } from '#src/kit/core/hooks/use-update-effect';
import { devWarnOnce, warnReadOnlyProp } from '#src/kit/core/registration/dev-warnings';
import { pickRootProps, type RootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { type ModalPlacementProps, ModalPortal } from '#src/kit/display/panels/modal/modal-portal';
import { InternalBox } from '#src/kit/display/text/box/internal-box';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import {
  hasTwoColumns,
  type PreferenceDefinitions,
  PreferencesModalLayout,
} from './preferences-modal-layout';
import { type CollectionPreferencesValue, copyPreferences, mergePreferences } from './preferences-value';

export interface CollectionPreferencesProps<Custom = unknown>
  extends RootProps,
    PreferenceDefinitions<Custom>,
    Omit<ModalPlacementProps, 'modalRoot'> {
  /**
   * Never changed in place. If it is missing, the dialog starts from an empty record.
   */
  preferences?: CollectionPreferencesValue<Custom>;
  title?: string;
  confirmLabel?: string;
  cancelLabel?: string;
  /**
   * Also hides a dialog that is already open, but keeps its draft, which shows again once this is
   * false.
   */
  disabled?: boolean;
  /**
   * Gets the whole draft, not just the settings that differ from before.
   */
  onConfirm?: ComponentEventHandler<CollectionPreferencesValue<Custom>>;
  /**
   * Fires for the cancel button and for every other way of dismissing the dialog, with an empty
   * detail.
   */
  onCancel?: ComponentEventHandler<object>;
}

/** A button that opens the settings of a collection's look. The owner keeps them and gets them back changed. */
export function CollectionPreferences<Custom = unknown>({
  preferences,
  disabled = false,
  ...props
}: CollectionPreferencesProps<Custom>) {
  const { onConfirm, onCancel, getModalRoot, removeModalRoot } = props;
  // What the table around the preferences tells about itself; it is reported together with which
  // preferences are offered here.
  const tableMetadata = useContext(CollectionPreferencesMetadataContext);
  const { __internalRootRef } = useComponentRegistration('CollectionPreferences', {
    props: {},
    metadata: {
      ...tableMetadata,
      hasStripedRowsPreference: Boolean(props.stripedRowsPreference),
      hasVisibleContentPreference: Boolean(props.visibleContentPreference),
      hasContentDisplayPreference: Boolean(props.contentDisplayPreference),
      hasContentDensityPreference: Boolean(props.contentDensityPreference),
      hasStickyColumnsPreference: Boolean(props.stickyColumnsPreference),
    },
  });
  // Without a handler the confirmed draft would be lost and the preferences could never change.
  if (preferences && !onConfirm) warnReadOnlyProp('CollectionPreferences', 'preferences', 'onConfirm');
  // This warns and changes nothing: both definitions still go on to the layout of the dialog.
  if (props.visibleContentPreference && props.contentDisplayPreference) {
    devWarnOnce(
      'CollectionPreferences',
      'You provided both `visibleContentPreference` and `contentDisplayPreference` props. `visibleContentPreference` will be ignored and only `contentDisplayPreference` will be rendered.',
    );
  }

  const i18n = useKitI18n('collection-preferences');
  const title = i18n('title', props.title);

  /** The working copy: there while the dialog is open. */
  const [draft, setDraft] = useState<CollectionPreferencesValue<Custom>>();
  // An empty draft counts as open too, since only `undefined` means closed. Changes from the
  // layout are merged into the latest draft, so two in a row don't overwrite each other, and one
  // that arrives after closing doesn't open the dialog again.
  const isOpen = draft !== undefined;
  const trigger = useRef<Focusable>(null);
  // A dialog that was hidden for a while no longer knows where the focus came from.
  useUpdateEffect(() => {
    if (!isOpen) trigger.current?.focus();
  }, [isOpen]);

  // Shared by the cancel button and the dismissal of the dialog, so both report once and drop the
  // draft.
  function cancel() {
    emitEvent(onCancel, {});
    setDraft(undefined);
  }

  return (
    <div {...pickRootProps(props)} ref={__internalRootRef}>
      <InternalButton
        ref={trigger}
        variant="icon"
        iconName="settings"
        ariaLabel={title}
        formAction="none"
        disabled={disabled}
        onClick={() => setDraft(copyPreferences(preferences ?? {}))}
      />
      {draft && !disabled && (
        <ModalPortal
          visible
          size={hasTwoColumns(props) ? 'large' : 'medium'}
          header={title}
          closeAriaLabel={props.cancelLabel}
          getModalRoot={getModalRoot}
          removeModalRoot={removeModalRoot}
          onDismiss={cancel}
          footer={
            <InternalBox float="right">
              <InternalSpaceBetween direction="horizontal" size="xs">
                <InternalButton variant="link" formAction="none" onClick={cancel}>
                  {i18n('cancelLabel', props.cancelLabel)}
                </InternalButton>
                <InternalButton
                  variant="primary"
                  formAction="none"
                  onClick={() => {
                    // Closing first loses nothing: `draft` is still the record of this render when
                    // it is handed over on the next line.
                    setDraft(undefined);
                    emitEvent(onConfirm, draft);
                  }}
                >
                  {i18n('confirmLabel', props.confirmLabel)}
                </InternalButton>
              </InternalSpaceBetween>
            </InternalBox>
          }
        >
          <PreferencesModalLayout
            definitions={props}
            preferences={draft}
            onChange={(change) => setDraft((current) => current && mergePreferences(current, change))}
          />
        </ModalPortal>
      )}
    </div>
  );
}
setDisplayName(CollectionPreferences, 'CollectionPreferences');
