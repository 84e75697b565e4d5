import { type Ref, type RefCallback, type RefObject, useCallback, useImperativeHandle } from 'react';

/** One ref that hands its element to each of the given ones. */
export function useMergeRefs<Element>(
  ...refs: ReadonlyArray<Ref<Element> | undefined>
): RefCallback<Element> {
  return useCallback(
    (element: Element | null) => {
      const releases = refs.map((ref) => attachRef(ref, element));
      return () => {
        for (const release of releases) release();
      };
    },
    // biome-ignore lint/correctness/useExhaustiveDependencies: a changed ref is attached anew.
    refs,
  );
}

function attachRef<Element>(ref: Ref<Element> | undefined, element: Element | null): () => void {
  if (typeof ref === 'function') {
    const release = ref(element);
    return typeof release === 'function' ? release : () => void ref(null);
  }
  if (ref) ref.current = element;
  return () => {
    if (ref) ref.current = null;
  };
}

/** What a component offers through its ref when all it can do is take the focus. */
export interface Focusable {
  focus(options?: FocusOptions): void;
}

export function useFocusForwarding(outer: Ref<Focusable> | undefined, inner: RefObject<Focusable | null>) {
  useImperativeHandle(outer, () => ({ focus: (options) => inner.current?.focus(options) }), [inner]);
}
