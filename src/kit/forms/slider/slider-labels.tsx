/*
 * Writes the labels below the scale: both ends and those reference values that have room. Values
 * and places are two lists in the same order, so a label finds its value by index. An
 * `ariaDescription` takes over the id that describes the slider, and the list gives it up, so that
 * the id occurs once.
 */
import { clsx } from 'clsx';
import type { CSSProperties } from 'react';
import { ScreenReaderText } from '#src/kit/core/live-region/screen-reader-text';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import type { SliderProps } from './slider';
import styles from './slider-labels.module.css';
import { getReferenceLabels, layOutLabels, type SliderRange } from './slider-values';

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
  // Has to match the places one by one: for 50 in [0, 100] these are 0, 50, 100 beside 0, 0.5, 1.
  const values = [min, ...references, max];
  const places = layOutLabels(references, range);
  // Bare ends say no more than the input's own `min` and `max`, so that list is hidden from screen
  // readers.
  return (
    <>
      <ul
        id={ariaDescription ? undefined : id}
        className={styles.labels}
        aria-hidden={(!valueFormatter && !referenceValues) || undefined}
      >
        {places.map(({ place, room }, index) => (
          <li
            key={place}
            className={clsx(styles.label, styles[place === 0 ? 'min' : place === 1 ? 'max' : 'reference'])}
            style={{ '--place': place, '--room': room } as CSSProperties}
          >
            {valueFormatter ? valueFormatter(values[index] as number) : values[index]}
          </li>
        ))}
      </ul>
      {ariaDescription && <ScreenReaderText id={id}>{ariaDescription}</ScreenReaderText>}
    </>
  );
}
