/*
 * Builds a slider around a native range input, which brings the focus, the keys and the dragging,
 * while track, fill, ticks, tooltip and labels are drawn around it. The owner's value is first
 * turned into the one to show, and the fill, the tooltip and the text read out follow from that. A
 * move goes from the input through `moveToStep` to `onChange`, and lasts only once the owner
 * passes the new value back. The state held here is just whether the slider is in use and whether
 * its tooltip shows.
 */
import { clsx } from 'clsx';
import { type CSSProperties, type InputHTMLAttributes, useRef, useState } from 'react';
import { type FormFieldControl, useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { CSS_CUSTOM_PROPERTIES } from '#src/kit/core/looks/custom-properties';
import { Tooltip } from '#src/kit/core/overlay/tooltip';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import styles from './slider.module.css';
import { SliderLabels } from './slider-labels';
import { SliderTickMarks } from './slider-tick-marks';
import {
  getFineStep,
  getNeighbourValues,
  getShownValue,
  moveToStep,
  type SliderRange,
  snapToStep,
} from './slider-values';

export interface SliderProps extends RootProps, FormFieldControl {
  /** The owner keeps it. */
  value?: number;
  min: number;
  /** Above `min`. */
  max: number;
  /**
   * Without a positive step the value is shown as it is, and moves lead to whole steps of 1,
   * counted from `min`.
   */
  step?: number;
  disabled?: boolean;
  readOnly?: boolean;
  ariaLabel?: string;
  /** Read out in place of the labels. */
  ariaDescription?: string;
  /** Labelled between the ends, as far as there is room. */
  referenceValues?: readonly number[];
  /** Marks every step. */
  tickMarks?: boolean;
  hideFillLine?: boolean;
  /** May leave out the text of a value, which is then read out as lying between two that have one. */
  valueFormatter?: (value: number) => string | undefined;
  /**
   * The outer two are formatted texts, empty where the formatter has none; the value between them
   * is the bare number.
   */
  i18nStrings?: { valueTextRange?: (previousValue: string, value: number, nextValue: string) => string };
  onChange?: ComponentEventHandler<{ value: number }>;
}

/** Picks a number from a range. */
export function Slider(props: SliderProps) {
  const { tickMarks, hideFillLine } = props;
  const registration = useComponentRegistration('Slider', { props: { tickMarks, hideFillLine } });
  return <InternalSlider {...props} {...registration} />;
}
setDisplayName(Slider, 'Slider');

function InternalSlider({
  min,
  max,
  step,
  disabled = false,
  readOnly = false,
  tickMarks = false,
  hideFillLine = false,
  valueFormatter,
  referenceValues,
  ...props
}: SliderProps & InternalRootProps) {
  const range: SliderRange = [min, max];
  const value = getShownValue(props.value, step, range);
  const { invalid = false, warning, controlId, ariaLabelledby, ariaDescribedby } = useFormFieldContext(props);
  const valueText = useValueText(value, { min, max, valueFormatter, referenceValues, ...props });
  const labelsId = usePrefixedId('labels');
  const anchor = useRef<HTMLDivElement>(null);
  // Kept apart from `isActive`, as a pointer over the input shows the tooltip without marking the
  // slider as used.
  const [hasTooltip, setHasTooltip] = useState(false);
  const [isActive, setIsActive] = useState(false);
  const setUsed = (isUsed: boolean) => {
    setHasTooltip(isUsed);
    setIsActive(isUsed);
  };
  // Chromium up to 151 doesn't let React hear that the control has lost the focus by being disabled.
  if (disabled && isActive) setUsed(false);

  // `className` is taken out to be joined with the root's own classes, which would replace it if
  // it stayed in the spread.
  const { className, ...rootProps } = pickRootProps(props);
  // Held between 0 and 1, since a value without steps is passed on as given and may lie outside
  // the range. For 30 in [-100, 100] it is 130 / 200 = 0.65. An empty or reversed range gives 0
  // and avoids the division.
  const share = max > min ? (Math.min(Math.max(value, min), max) - min) / (max - min) : 0;
  // A native range input knows no read-only state, so `aria-disabled` tells of it, the handler
  // drops the change, and the controlled value brings the thumb back. `ariaLabel` puts aside the
  // label from the form field unless `ariaLabelledby` is given as well, because a reference to a
  // label would win over it.
  return (
    <div
      {...rootProps}
      ref={props.__internalRootRef}
      className={clsx(
        className,
        styles.root,
        isActive && styles.active,
        invalid && styles.error,
        warning && !invalid && styles.warning,
        readOnly && styles.readonly,
        disabled && styles.disabled,
      )}
      style={{ [CSS_CUSTOM_PROPERTIES.sliderRangeInlineSize]: `${share * 100}%` } as CSSProperties}
    >
      <div className={styles.slider}>
        <div className={styles.track} />
        <div className={styles.scale}>
          {!hideFillLine && <div className={styles.range} />}
          {tickMarks && step !== undefined && step > 0 && (
            <SliderTickMarks step={step} range={range} filledUpTo={hideFillLine ? min : value} />
          )}
          <div ref={anchor} className={styles.anchor} />
        </div>
        <input
          {...getStepAttributes(value, step, range, (changed) => {
            // Without steps of its own the browser reports values that round to the one that is shown.
            if (!readOnly && changed !== value) emitEvent(props.onChange, { value: changed });
          })}
          type="range"
          className={styles.thumb}
          id={controlId}
          min={min}
          max={max}
          value={value}
          disabled={disabled}
          aria-disabled={(readOnly && !disabled) || undefined}
          aria-label={props.ariaLabel}
          aria-labelledby={props.ariaLabel && !props.ariaLabelledby ? undefined : ariaLabelledby}
          aria-describedby={joinStrings(valueFormatter && labelsId, ariaDescribedby)}
          aria-invalid={invalid || undefined}
          aria-valuetext={valueText}
          onFocus={() => setUsed(true)}
          onBlur={() => setUsed(false)}
          onTouchStart={() => setUsed(true)}
          onTouchEnd={() => setUsed(false)}
          onPointerEnter={() => setHasTooltip(true)}
          onPointerLeave={() => setHasTooltip(false)}
        />
      </div>
      {hasTooltip && <Tooltip value={valueFormatter?.(value) || value} trackRef={anchor} trackKey={value} />}
      <SliderLabels
        id={labelsId}
        range={range}
        referenceValues={referenceValues}
        valueFormatter={valueFormatter}
        ariaDescription={props.ariaDescription}
      />
    </div>
  );
}

/** A native range moves its thumb to a step of its own, so a value beside the steps gets steps on which it lies. */
function getStepAttributes(
  value: number,
  step: number | undefined,
  range: SliderRange,
  onValue: (value: number) => void,
): InputHTMLAttributes<HTMLInputElement> {
  const nativeStep = step && step > 0 ? step : 1;
  // Steps count from the start of the range: with a step of 1 from 0, 4 comes back unchanged and
  // 4.3 doesn't.
  const isOnStep = snapToStep(value, nativeStep, range) === value;
  // For 4.3 in [0, 10] the fine step is 4.3 / 18, about 0.239, so the thumb can rest on 4.3. A key
  // to the right then gives about 4.54, which is reported as 5.
  return {
    step: isOnStep ? nativeStep : getFineStep(value, nativeStep, range),
    // Takes the native step even while the input runs on the fine one, so that a move leads back
    // onto the real steps.
    onChange: ({ target }) => onValue(moveToStep(value, target.valueAsNumber, nativeStep, range)),
  };
}

/**
 * Without a formatter there is no text, and the input's own number is read out. An empty text
 * counts as none.
 */
function useValueText(
  value: number,
  { min, max, referenceValues = [], valueFormatter, i18nStrings }: SliderProps,
): string | undefined {
  const i18n = useKitI18n('slider');
  if (!valueFormatter) return undefined;
  const text = valueFormatter(value);
  if (text) return text;
  // All reference values count here, even those left without a label for want of room. At an end
  // one side has no neighbour, and the end itself stands in: for 0 in [0, 100] `lower` is 0.
  const { lower = min, higher = max } = getNeighbourValues([min, ...referenceValues, max], value);
  const previousValue = valueFormatter(lower) ?? '';
  const nextValue = valueFormatter(higher) ?? '';
  return i18n(
    'i18nStrings.valueTextRange',
    i18nStrings?.valueTextRange?.(previousValue, value, nextValue),
    (format) => format({ value, previousValue, nextValue }),
  );
}
