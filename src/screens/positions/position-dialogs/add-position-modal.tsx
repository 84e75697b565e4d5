/*
 * Shows the form for a new position, either with or without machine details. Both exported dialogs
 * share one component, which holds the step while the form hook holds the fields, the request and
 * the quota modal. On a phone the variant with machine details is split into two steps; elsewhere
 * everything stands in one form. Input flows from the fields through the form's change function,
 * and the confirm button either moves on to the second step or submits.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { TranslatedText } from '#src/i18n/translated-text';
import { componentTypeLabelKey, componentTypes } from '#src/model/enumerations';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { ignoreSecondTap } from '#src/platform/ignore-second-tap';
import { isPhoneShell } from '#src/platform/phone-shell';
import { useRefreshSuspension } from '#src/service/hooks/use-refresh-suspension';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { DisplayNameField } from '#src/widgets/fields/display-name-field';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveSelect } from '#src/widgets/fields/responsive-select';
import { SpaceBetween } from '#src/widgets/kit-facade';
import { AssetClassField } from './asset-class-field';
import { MachineDetailsFields } from './machine-details-fields';
import styles from './position-dialogs.module.css';
import { type Photos, PositionImagesField } from './position-images-field';
import { useAssetClassOptions } from './use-asset-class-options';
import { type PositionForm, usePositionForm } from './use-position-form';

interface AddPositionProps extends Photos {
  parentAsset: AssetRecord;
  confirmText: string;
  /**
   * Gets the created position, so the caller decides where the user goes next.
   */
  onPositionCreateSuccess: (position: PositionRecord) => void;
  onDismiss: () => void;
}

/** Asks for make, model and serial number too: on a phone in a second step. */
export const AddPositionModal = withSubject('parentAsset', (props: AddPositionProps) => (
  <Dialog {...props} hasMachineDetails />
));

export const AddPositionModalSimple = withSubject('parentAsset', (props: AddPositionProps) => (
  <Dialog {...props} hasMachineDetails={false} />
));

/**
 * The props not named here are collected in photos and handed on to the image field untouched.
 */
function Dialog({
  parentAsset,
  confirmText,
  onPositionCreateSuccess,
  onDismiss,
  hasMachineDetails,
  ...photos
}: AddPositionProps & { hasMachineDetails: boolean }) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  // Taking pictures needs both the feature flag and the phone shell; a narrow browser window alone
  // doesn't bring up the image field.
  const hasCamera = useFeatureFlags().isFeatureFlagEnabled('imageCapture') && isPhoneShell();
  const classOptions = useAssetClassOptions();
  useRefreshSuspension();
  // A refusal closes the dialog in the same way as cancelling does.
  const form = usePositionForm({ parentAsset, onSuccess: onPositionCreateSuccess, onRefused: onDismiss });
  const [lastStep, setStep] = useState<1 | 2>(1);
  // Undefined means that there are no steps. Then "step !== 2" and "step !== 1" both hold, so the
  // two halves of the form appear together, and confirming submits at once because step isn't 1.
  // It is derived on each render: if the window grows wide in step 2, the whole form shows, and
  // the entered values stay in the form.
  const step = isMobile && hasMachineDetails ? lastStep : undefined;
  function goTo(next: 1 | 2) {
    // The buttons keep their place while their meaning changes with the step. A quick second tap
    // on the confirm button would otherwise submit the form the user has just arrived at.
    ignoreSecondTap();
    setStep(next);
  }
  // Used by the dismiss button and by the Back of the device, so both return from step 2 to step 1
  // rather than closing the dialog.
  function goBack() {
    form.holdBack();
    goTo(1);
  }
  // Applies in step 2 alone. In step 1 and in the undivided form, Back isn't redirected to an
  // earlier step.
  useCloseOnBack(goBack, step === 2);
  // A wrong detail mustn't bar the way to the step where it can be corrected.
  const isComplete = form.isDescribed && (step === 1 || !form.hasInvalidDetail);

  return (
    <>
      <ResponsiveModal
        header={t('position.add')}
        cancelText={t(step === 2 ? 'common.back' : 'common.cancel')}
        confirmText={confirmText}
        confirmDisabled={!mayWrite || !isComplete}
        confirmDisabledReason={t('sensor.add_sensor_disabled_reason')}
        confirmLoading={form.loading}
        onConfirm={step === 1 ? () => goTo(2) : form.onConfirm}
        onDismiss={step === 2 ? goBack : onDismiss}
      >
        <SpaceBetween size="l">
          {step && <StepTitle step={step} />}
          {isMobile && !step && <div className={styles.lead}>{t('position.add_modal_subheader')}</div>}
          {step !== 2 && <NameAndType form={form} />}
          {step !== 2 && (
            <AssetClassField
              classOptions={classOptions}
              choice={form.fields.classChoice}
              data-cy="create-position-modal-iso-class-select"
              onChange={({ choice }) => form.change({ classChoice: choice })}
            />
          )}
          {step !== 2 && hasCamera && <PositionImagesField {...photos} />}
          {step !== 1 && hasMachineDetails && (
            <MachineDetailsFields details={form.fields} autoFocus={step === 2} onChange={form.change} />
          )}
        </SpaceBetween>
      </ResponsiveModal>
      {form.quotaModal}
    </>
  );
}

/**
 * Rendered just when there are steps, so it needs no wording for the undivided form.
 */
function StepTitle({ step }: { step: 1 | 2 }) {
  const { t } = useTranslation();
  return (
    <div>
      <div className={styles.lead}>
        <TranslatedText
          i18nKey={step === 1 ? 'position.add_step_1' : 'position.add_step_2'}
          components={{ i: <i /> }}
        />
      </div>
      <h2 className={styles.title}>
        {t(step === 1 ? 'position.add_position_header' : 'position.add_machine_header')}
      </h2>
    </div>
  );
}

/**
 * Reports one field at a time: typing a name passes { DisplayName } and choosing a type passes {
 * Type }. The values shown come back through the form's fields; nothing is kept here.
 */
function NameAndType({ form: { fields, change } }: { form: PositionForm }) {
  const { t } = useTranslation();
  // Built on each render, so the labels follow the language. The selected option is looked up in
  // this very list by its value; a type that isn't found gives null, and the placeholder shows.
  const componentTypesOptions = componentTypes.map((value) => ({
    value,
    label: t(componentTypeLabelKey(value)),
  }));
  return (
    <SpaceBetween size="l">
      <DisplayNameField
        label={t('position.position_name')}
        description={t('position.position_name_help')}
        placeholder={t('position.placeholder.name')}
        value={fields.DisplayName}
        data-cy="position-name-input"
        onChange={(DisplayName) => change({ DisplayName })}
      />
      <ResponsiveFormField
        label={t('position.position_type_form')}
        description={t('position.position_type_help')}
      >
        <ResponsiveSelect
          options={componentTypesOptions}
          selectedOption={componentTypesOptions.find(({ value }) => value === fields.Type) ?? null}
          placeholder={t('position.position_type_placeholder')}
          data-cy="position-create-modal-select"
          onChange={({ detail }) => change({ Type: detail.selectedOption.value })}
        />
      </ResponsiveFormField>
    </SpaceBetween>
  );
}
