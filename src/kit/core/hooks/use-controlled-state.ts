import { useCallback, useState } from 'react';
import { devWarnOnce, IS_DEV_BUILD, warnReadOnlyProp } from '../registration/dev-warnings';

interface ControlledStateNames {
  componentName: string;
  controlledProp: string;
  changeHandler: string;
}

/** A value that its owner controls when it gives one at the first render, and that is kept here otherwise. */
export function useControlledState<Value>(
  controlledValue: Value | undefined,
  changeHandler: ((event: never) => void) | undefined,
  defaultValue: Value,
  names: ControlledStateNames,
): [Value, (value: Value) => void] {
  const hasValue = controlledValue !== undefined;
  const [isControlled] = useState(hasValue);
  // Until something was set, a default that changes later still counts.
  const [changed, setChanged] = useState<{ value: Value }>();
  const setValue = useCallback((value: Value) => setChanged({ value }), []);

  if (IS_DEV_BUILD) warnOfMisuse(names, isControlled, hasValue, changeHandler !== undefined);
  if (isControlled) return [controlledValue as Value, ignoreChange];
  return [changed ? changed.value : defaultValue, setValue];
}

function ignoreChange() {}

function warnOfMisuse(
  { componentName, controlledProp, changeHandler }: ControlledStateNames,
  isControlled: boolean,
  hasValue: boolean,
  hasHandler: boolean,
) {
  if (isControlled && !hasHandler) warnReadOnlyProp(componentName, controlledProp, changeHandler);
  if (isControlled !== hasValue) {
    devWarnOnce(
      componentName,
      `A component tried to switch \`${controlledProp}\` between controlled and uncontrolled. This is not supported: choose one for the life of the component.`,
    );
  }
}
