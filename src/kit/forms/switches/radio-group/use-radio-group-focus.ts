import { type Ref, type RefObject, useRef } from 'react';
import { type Focusable, useFocusForwarding } from '#src/kit/core/hooks/use-refs';

/** Lets a group take the focus: on its chosen item, else on the first. The returned ref belongs on that item. */
export function useRadioGroupFocus(
  ref: Ref<Focusable> | undefined,
  items: ReadonlyArray<{ value: string }>,
  value: string | null | undefined,
): [RefObject<HTMLInputElement | null>, number] {
  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  return [
    input,
    Math.max(
      0,
      items.findIndex((item) => item.value === value),
    ),
  ];
}
