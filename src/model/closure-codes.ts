/** What a user reports when resolving a position: one code of each group. */
export interface ClosureCode {
  FailureMode: string;
  FailureCause: string;
  ActionTaken: string;
}

/** In the order in which the resolve dialog offers them. */
export const closureCodes = {
  failure_mode: [
    'NO_ISSUE',
    'BLOCKAGE',
    'CAVITATION',
    'CORROSION',
    'DEPOSIT',
    'IMBALANCE',
    'LUBRICATION',
    'MISALIGNMENT',
    'OTHER',
    'RESONANCE',
    'ROTATING_LOOSENESS',
    'STRUCTURAL_LOOSENESS',
    'TRANSMITTED_FAULT',
    'UNDETERMINED',
  ],
  failure_cause: [
    'ADMINISTRATION',
    'DESIGN',
    'FABRICATION',
    'MAINTENANCE',
    'OPERATION',
    'OTHER',
    'QUALITY',
    'UNDETERMINED',
    'WEAR',
  ],
  action_taken: ['ADJUST', 'CLEAN', 'LUBRICATE', 'MODIFY', 'NO_ACTION', 'OTHER', 'OVERHAUL', 'REPLACE'],
};
type ClosureCodeGroup = keyof typeof closureCodes;

/** Failure modes that settle the other two codes, which the user then can't choose. */
export const closureCodesOfFailureMode: Partial<Record<string, ClosureCode>> = {
  NO_ISSUE: { FailureMode: 'NO_ISSUE', FailureCause: 'OTHER', ActionTaken: 'OTHER' },
  UNDETERMINED: { FailureMode: 'UNDETERMINED', FailureCause: 'UNDETERMINED', ActionTaken: 'NO_ACTION' },
};

/** Actions after which the service learns the position's normal condition anew. */
export const baselineResetActions: ReadonlySet<string> = new Set(['MODIFY', 'OVERHAUL', 'REPLACE']);

/** Code to text key; a code that a newer service may report has none. */
type LabelKeys = Partial<Record<string, string>>;
export const failureModeLabelKeys = labelKeys('failure_mode');
export const failureCauseLabelKeys = labelKeys('failure_cause');
export const actionTakenLabelKeys = labelKeys('action_taken');

function labelKeys(group: ClosureCodeGroup): LabelKeys {
  return Object.fromEntries(
    closureCodes[group].map((code) => [code, `asset.state.closure_codes.${group}.${code.toLowerCase()}`]),
  );
}

export interface ClosureCodeOption {
  value: string;
  label: string;
  /** Draws a separating line under the option in the phone's option list. */
  border: boolean;
}

type Translate = (key: string) => string;

export const failureModeOptions = (codes: string[], t: Translate) => options(codes, failureModeLabelKeys, t);
export const failureCauseOptions = (codes: string[], t: Translate) =>
  options(codes, failureCauseLabelKeys, t);
export const actionTakenOptions = (codes: string[], t: Translate) => options(codes, actionTakenLabelKeys, t);

function options(codes: string[], keys: LabelKeys, t: Translate): ClosureCodeOption[] {
  return codes.map((code) => ({ value: code, label: t(keys[code] ?? code), border: code === 'NO_ISSUE' }));
}
