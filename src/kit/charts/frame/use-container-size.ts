import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';

/** The width of the element that takes the ref. Changes of less than a pixel aren't worth a new drawing. */
export function useContainerWidth(defaultWidth = 0) {
  const [width, ref] = useContainerMeasure<number>(({ contentBoxWidth }, previous) =>
    previous === null || Math.abs(contentBoxWidth - previous) >= 1 ? contentBoxWidth : previous,
  );
  return [width ?? defaultWidth, ref] as const;
}

/** The height of the element that takes the ref: 0 until it was measured, and nothing while it is skipped. */
export function useHeightMeasure(skip: boolean) {
  const [height, ref] = useContainerMeasure(({ borderBoxHeight }) => (skip ? 0 : borderBoxHeight), [skip]);
  return [skip ? undefined : (height ?? 0), ref] as const;
}
