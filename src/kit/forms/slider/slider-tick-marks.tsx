import { clsx } from 'clsx';
import styles from './slider.module.css';
import { getLastIndex, getSliderStepValues, type SliderRange } from './slider-values';

/** With more of them the marks would run into one bar, and a fine scale would have billions. */
const MAX_TICKS = 200;

interface SliderTickMarksProps {
  step: number;
  range: SliderRange;
  /** The ticks below this value look filled. */
  filledUpTo: number;
}

/** A mark at every step and at both ends. */
export function SliderTickMarks({ step, range, filledUpTo }: SliderTickMarksProps) {
  const [min, max] = range;
  if (max <= min) return null;
  const steps = getLastIndex(step, range) <= MAX_TICKS ? getSliderStepValues(step, range) : [min];
  return [...new Set([...steps, max])].map((value) => (
    <div
      key={value}
      className={clsx(styles.tick, value < filledUpTo && styles['tick-filled'])}
      style={{ insetInlineStart: `${((value - min) / (max - min)) * 100}%` }}
    />
  ));
}
