import { ScreenReaderText } from '#src/kit/core/live-region/screen-reader-text';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import type { SliderProps } from './slider';
import styles from './slider-labels.module.css';
import { getReferenceLabels, type SliderRange } from './slider-values';

interface SliderLabelsProps
  extends Pick<SliderProps, 'referenceValues' | 'valueFormatter' | 'ariaDescription'> {
  /** Of what describes the slider. */
  id: string;
  range: SliderRange;
}

/** The ends of the range and what is worth knowing between them, each below its place. */
export function SliderLabels({
  id,
  range,
  referenceValues,
  valueFormatter,
  ariaDescription,
}: SliderLabelsProps) {
  const [min, max] = range;
  const references = getReferenceLabels(referenceValues ?? [], range, useMobileViewport());
  const format = (value: number) => (valueFormatter ? valueFormatter(value) : value);
  return (
    <>
      <ul
        id={ariaDescription ? undefined : id}
        className={styles.labels}
        aria-hidden={(!valueFormatter && !referenceValues) || undefined}
      >
        <li>{format(min)}</li>
        {references.map((value) => (
          <li
            key={value}
            className={styles.reference}
            // The thumb's middle never gets to the ends of the track.
            style={{
              insetInlineStart: `calc(var(--thumb-size) / 2 + (100% - var(--thumb-size)) * ${(value - min) / (max - min)})`,
            }}
          >
            {format(value)}
          </li>
        ))}
        <li className={styles.max}>{format(max)}</li>
      </ul>
      {ariaDescription && <ScreenReaderText id={id}>{ariaDescription}</ScreenReaderText>}
    </>
  );
}
