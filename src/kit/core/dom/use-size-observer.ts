import {
  type RefCallback,
  type RefObject,
  useCallback,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useMergeRefs } from '../hooks/use-refs';

/** An element's sizes in px, within its padding and including its border. */
export interface SizeEntry {
  target: Element;
  contentBoxWidth: number;
  contentBoxHeight: number;
  borderBoxWidth: number;
  borderBoxHeight: number;
}

type Target = RefObject<Element | null> | (() => Element | null);

/** Tells the element's size before the first paint and after every change. A new target is observed anew. */
export function useSizeObserver(target: Target, onSize: (entry: SizeEntry) => void) {
  const report = useEventCallback(onSize);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only the first size can't wait for the observer.
  useLayoutEffect(() => {
    const element = getElement(target);
    if (element) report(measureSize(element));
  }, []);

  useEffect(() => {
    const element = getElement(target);
    if (!element) return;
    let isObserving = true;
    const observer = new ResizeObserver(([entry]) => {
      if (entry && isObserving) report(toSizeEntry(entry));
    });
    observer.observe(element);
    return () => {
      isObserving = false;
      observer.disconnect();
    };
  }, [target, report]);
}

/** A value worked out from the size of the element that takes the ref: null until it was measured. */
export function useContainerMeasure<Value>(
  measure: (entry: SizeEntry, previous: Value | null) => Value,
  dependencies: readonly unknown[] = [],
): [Value | null, RefCallback<HTMLElement>] {
  const [value, setValue] = useState<Value | null>(null);
  const element = useRef<HTMLElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the caller says when to look for the element again.
  const findElement = useCallback(() => element.current, dependencies);
  useSizeObserver(findElement, (entry) => setValue((previous) => measure(entry, previous)));
  return [value, useMergeRefs(element)];
}

function getElement(target: Target): Element | null {
  return typeof target === 'function' ? target() : target.current;
}

function toSizeEntry({
  target,
  contentBoxSize: [content],
  borderBoxSize: [border],
}: ResizeObserverEntry): SizeEntry {
  return {
    target,
    contentBoxWidth: content?.inlineSize ?? 0,
    contentBoxHeight: content?.blockSize ?? 0,
    borderBoxWidth: border?.inlineSize ?? 0,
    borderBoxHeight: border?.blockSize ?? 0,
  };
}

/** What the resize observer will report of the element, but for scrollbars. */
function measureSize(element: Element): SizeEntry {
  const style = getComputedStyle(element);
  const sum = (...lengths: string[]) =>
    lengths.reduce((total, length) => total + (Number.parseFloat(length) || 0), 0);
  const width = sum(style.width);
  const height = sum(style.height);
  const frameWidth = sum(
    style.paddingLeft,
    style.paddingRight,
    style.borderLeftWidth,
    style.borderRightWidth,
  );
  const frameHeight = sum(
    style.paddingTop,
    style.paddingBottom,
    style.borderTopWidth,
    style.borderBottomWidth,
  );
  const includesFrame = style.boxSizing === 'border-box';
  return {
    target: element,
    contentBoxWidth: includesFrame ? width - frameWidth : width,
    contentBoxHeight: includesFrame ? height - frameHeight : height,
    borderBoxWidth: includesFrame ? width : width + frameWidth,
    borderBoxHeight: includesFrame ? height : height + frameHeight,
  };
}
