import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';

/** The height of an element that comes and goes; 0 while it is gone. */
export function useShownHeight(isShown: boolean) {
  const [height, ref] = useContainerMeasure(({ borderBoxHeight }) => borderBoxHeight, [isShown]);
  return [isShown ? (height ?? 0) : 0, ref] as const;
}
