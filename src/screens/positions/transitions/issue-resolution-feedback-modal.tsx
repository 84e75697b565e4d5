/*
 * Collects a closure code for a position's issue and hands it to the caller through
 * onSubmitClosureCode. The user's choices gather in one partial object, and each render derives
 * from it the finished code, the disabled fields and the notes. A failure mode listed in
 * closureCodesOfFailureMode settles the whole code by itself; for other modes, cause and action
 * must be chosen too. Confirming stays disabled until a full code exists. The position's
 * transitions are read only to word the note about muted thresholds.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import {
  actionTakenOptions,
  baselineResetActions,
  type ClosureCode,
  type ClosureCodeOption,
  closureCodes,
  closureCodesOfFailureMode,
  failureCauseOptions,
  failureModeOptions,
} from '#src/model/closure-codes';
import type { PositionRecord } from '#src/model/records';
import type { AssetStateTransition } from '#src/model/wire-records';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveSelect } from '#src/widgets/fields/responsive-select';
import { Alert } from '#src/widgets/kit-facade';
import styles from './transitions.module.css';
import { useAssetStateTransitions } from './use-asset-state-transitions';

interface IssueResolutionFeedbackModalProps {
  position: PositionRecord;
  loading: boolean;
  onSubmitClosureCode: (closureCode: ClosureCode) => Promise<void>;
  onDismiss: () => void;
}

/** Asks what was found at the machine, why it came about and what was done. */
export function IssueResolutionFeedbackModal({
  position,
  loading,
  onSubmitClosureCode,
  onDismiss,
}: IssueResolutionFeedbackModalProps) {
  const { t } = useTranslation();
  const { brandNameTrl, helpLinks } = useAppContext().brandConfig;
  // The list comes newest first, so the skipped entry is the latest transition and this one is the
  // transition before it. With fewer than two entries it is undefined, and no muting note appears.
  const [, acknowledged] = useAssetStateTransitions(position, 2);
  const [chosen, setChosen] = useState<Partial<ClosureCode>>({});

  // The empty defaults let the mode and the action serve as lookup keys before anything is chosen,
  // and they still count as not chosen in the completeness test.
  const { FailureMode = '', FailureCause, ActionTaken = '' } = chosen;
  const settledCode = closureCodesOfFailureMode[FailureMode];
  const isComplete = FailureMode && FailureCause && ActionTaken;
  // A settled code wins over the single fields. Without one, a mode and a cause but no action
  // leave this undefined, which keeps the confirm button disabled.
  const closureCode = settledCode ?? (isComplete ? { FailureMode, FailureCause, ActionTaken } : undefined);
  const mutingNote = FailureMode === 'NO_ISSUE' && mutingNoteKey(acknowledged);
  const product = t(brandNameTrl);
  const helpLink = <ExternalLink href={t(helpLinks.issueResolutionFeedbackTrl)} />;

  // Switching to a mode with a settled code drops the cause and action chosen before, since their
  // fields are then disabled and would show values that aren't submitted. Switching between other
  // modes keeps them.
  const chooseMode = (mode: string) =>
    setChosen({ ...(closureCodesOfFailureMode[mode] ? {} : chosen), FailureMode: mode });

  return (
    <ResponsiveModal
      header={t('asset.state.issue_resolution_feedback')}
      cancelText={t('common.cancel')}
      confirmText={t('asset.state.resolve')}
      confirmDisabled={!closureCode}
      confirmLoading={loading}
      onConfirm={() => closureCode && onSubmitClosureCode(closureCode)}
      onDismiss={onDismiss}
    >
      <div className={styles.sections}>
        <div>
          {t('asset.state.feedback_description')} {helpLink}
        </div>
        <div>
          <CodeField
            group="failure_mode"
            options={failureModeOptions(closureCodes.failure_mode, t)}
            value={FailureMode}
            onChoose={chooseMode}
          />
          {mutingNote && (
            <Alert type="info">
              {t(mutingNote, { product })} {helpLink}
            </Alert>
          )}
        </div>
        <div>
          <CodeField
            group="failure_cause"
            options={failureCauseOptions(closureCodes.failure_cause, t)}
            value={FailureCause}
            disabled={Boolean(settledCode)}
            onChoose={(cause) => setChosen({ ...chosen, FailureCause: cause })}
          />
        </div>
        <div>
          <CodeField
            group="action_taken"
            options={actionTakenOptions(closureCodes.action_taken, t)}
            value={ActionTaken}
            disabled={Boolean(settledCode)}
            onChoose={(action) => setChosen({ ...chosen, ActionTaken: action })}
          />
          {baselineResetActions.has(ActionTaken) && (
            <Alert type="info">{t('asset.state.model_reset_note', { product })}</Alert>
          )}
        </div>
      </div>
    </ResponsiveModal>
  );
}

/**
 * CodeField looks its texts up by group, so a group added to closureCodes needs an entry here
 * before it can have a field.
 */
const fieldTexts = {
  failure_mode: {
    label: 'asset.state.label.failure_mode',
    placeholder: 'asset.state.placeholder.failure_mode',
  },
  failure_cause: {
    label: 'asset.state.label.failure_cause',
    placeholder: 'asset.state.placeholder.failure_cause',
  },
  action_taken: {
    label: 'asset.state.label.action_taken',
    placeholder: 'asset.state.placeholder.action_taken',
  },
};

interface CodeFieldProps {
  group: keyof typeof closureCodes;
  options: ClosureCodeOption[];
  value: string | undefined;
  disabled?: boolean;
  onChoose: (code: string) => void;
}

/**
 * While value matches no option, selectedOption is undefined and the placeholder stands in. The
 * test hook swaps the first underscore for a hyphen: failure_mode becomes failure-mode-select.
 */
function CodeField({ group, options, value, disabled, onChoose }: CodeFieldProps) {
  const { t } = useTranslation();
  return (
    <ResponsiveFormField label={t(fieldTexts[group].label)} stretch>
      <ResponsiveSelect
        options={options}
        selectedOption={options.find((option) => option.value === value)}
        placeholder={t(fieldTexts[group].placeholder)}
        na={t('common.na')}
        disabled={disabled}
        data-cy={`${group.replace('_', '-')}-select`}
        onChange={({ detail }) => onChoose(detail.selectedOption.value)}
      />
    </ResponsiveFormField>
  );
}

/** Where a class threshold raised the issue and nothing was found, the service mutes that threshold. */
function mutingNoteKey(transition: AssetStateTransition | undefined): string | undefined {
  // A transition without a reason or a model list counts as one with no states, and so yields no
  // note.
  const states = (transition?.InferenceStateReason?.ModelStateList ?? [])
    .filter(({ ModelName }) => ModelName === 'VIBRATION_ISO')
    .map(({ State }) => State);
  // The alarm goes first: for states WARNING and ALARM together, the note is about the alarm
  // threshold.
  if (states.includes('ALARM')) return 'asset.state.alert_on_stop_iso_alarm_thresholds';
  return states.includes('WARNING') ? 'asset.state.alert_on_stop_iso_warning_thresholds' : undefined;
}
