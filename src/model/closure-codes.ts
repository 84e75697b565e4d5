/*
 * Holds the codes with which a user closes a resolved position, and turns them into options for a
 * selector. Three tables map codes to text keys, one table for each group; the lists of offered
 * codes are taken from their keys, so a code added to a table is offered as well. The option
 * builders look labels up in the same tables and translate them through a function that the caller
 * hands in.
 */
import { lookupTable } from '#src/shared/lookup-table';

/** What a user reports when resolving a position: one code of each group. */
export interface ClosureCode {
  /**
   * A key of the failure mode table. The type is a plain string, so the compiler doesn't notice a
   * misspelt code.
   */
  FailureMode: string;
  FailureCause: string;
  ActionTaken: string;
}

/** Code to text key; a code that a newer service may report has none. */
type LabelKeys = Partial<Record<string, string>>;

/**
 * The order of the entries matters: closureCodes reads the keys in this order for the dialog.
 */
export const failureModeLabelKeys: LabelKeys = lookupTable({
  NO_ISSUE: 'asset.state.closure_codes.failure_mode.no_issue',
  BLOCKAGE: 'asset.state.closure_codes.failure_mode.blockage',
  CAVITATION: 'asset.state.closure_codes.failure_mode.cavitation',
  CORROSION: 'asset.state.closure_codes.failure_mode.corrosion',
  DEPOSIT: 'asset.state.closure_codes.failure_mode.deposit',
  IMBALANCE: 'asset.state.closure_codes.failure_mode.imbalance',
  LUBRICATION: 'asset.state.closure_codes.failure_mode.lubrication',
  MISALIGNMENT: 'asset.state.closure_codes.failure_mode.misalignment',
  OTHER: 'asset.state.closure_codes.failure_mode.other',
  RESONANCE: 'asset.state.closure_codes.failure_mode.resonance',
  ROTATING_LOOSENESS: 'asset.state.closure_codes.failure_mode.rotating_looseness',
  STRUCTURAL_LOOSENESS: 'asset.state.closure_codes.failure_mode.structural_looseness',
  TRANSMITTED_FAULT: 'asset.state.closure_codes.failure_mode.transmitted_fault',
  UNDETERMINED: 'asset.state.closure_codes.failure_mode.undetermined',
});

/**
 * OTHER and UNDETERMINED occur among the failure modes too, with other text keys, so a code can be
 * read only together with its group.
 */
export const failureCauseLabelKeys: LabelKeys = lookupTable({
  ADMINISTRATION: 'asset.state.closure_codes.failure_cause.administration',
  DESIGN: 'asset.state.closure_codes.failure_cause.design',
  FABRICATION: 'asset.state.closure_codes.failure_cause.fabrication',
  MAINTENANCE: 'asset.state.closure_codes.failure_cause.maintenance',
  OPERATION: 'asset.state.closure_codes.failure_cause.operation',
  OTHER: 'asset.state.closure_codes.failure_cause.other',
  QUALITY: 'asset.state.closure_codes.failure_cause.quality',
  UNDETERMINED: 'asset.state.closure_codes.failure_cause.undetermined',
  WEAR: 'asset.state.closure_codes.failure_cause.wear',
});

/**
 * baselineResetActions repeats three of these codes as plain strings; renaming one here means
 * renaming it there.
 */
export const actionTakenLabelKeys: LabelKeys = lookupTable({
  ADJUST: 'asset.state.closure_codes.action_taken.adjust',
  CLEAN: 'asset.state.closure_codes.action_taken.clean',
  LUBRICATE: 'asset.state.closure_codes.action_taken.lubricate',
  MODIFY: 'asset.state.closure_codes.action_taken.modify',
  NO_ACTION: 'asset.state.closure_codes.action_taken.no_action',
  OTHER: 'asset.state.closure_codes.action_taken.other',
  OVERHAUL: 'asset.state.closure_codes.action_taken.overhaul',
  REPLACE: 'asset.state.closure_codes.action_taken.replace',
});

/** In the order in which the resolve dialog offers them. */
export const closureCodes = {
  failure_mode: Object.keys(failureModeLabelKeys),
  failure_cause: Object.keys(failureCauseLabelKeys),
  action_taken: Object.keys(actionTakenLabelKeys),
};

/** Failure modes that settle the other two codes, which the user then can't choose. */
export const closureCodesOfFailureMode: Partial<Record<string, ClosureCode>> = {
  NO_ISSUE: { FailureMode: 'NO_ISSUE', FailureCause: 'OTHER', ActionTaken: 'OTHER' },
  UNDETERMINED: { FailureMode: 'UNDETERMINED', FailureCause: 'UNDETERMINED', ActionTaken: 'NO_ACTION' },
};

/** Actions after which the service learns the position's normal condition anew. */
export const baselineResetActions: ReadonlySet<string> = new Set(['MODIFY', 'OVERHAUL', 'REPLACE']);

export interface ClosureCodeOption {
  value: string;
  /**
   * Already translated, so options have to be built again after a change of language.
   */
  label: string;
  /** Draws a separating line under the option in the phone's option list. */
  border: boolean;
}

type Translate = (key: string) => string;

/**
 * The three builders differ only in their table. Pairing a list with the wrong one still compiles,
 * but codes that the table lacks lose their texts.
 */
export const failureModeOptions = (codes: string[], t: Translate) => options(codes, failureModeLabelKeys, t);
export const failureCauseOptions = (codes: string[], t: Translate) =>
  options(codes, failureCauseLabelKeys, t);
export const actionTakenOptions = (codes: string[], t: Translate) => options(codes, actionTakenLabelKeys, t);

/**
 * Keeps the order and number of the codes given, duplicates included; an empty list gives no
 * options.
 */
function options(codes: string[], keys: LabelKeys, t: Translate): ClosureCodeOption[] {
  // BLOCKAGE gets the translation of its text key, whereas a code without a key is itself handed
  // to the translation. The line goes under NO_ISSUE, which stands first among the failure modes
  // and so is set apart from the real faults.
  return codes.map((code) => ({ value: code, label: t(keys[code] ?? code), border: code === 'NO_ISSUE' }));
}
