/*
 * Lists the slider's states for the gallery. `show` builds a component that puts the slider into a
 * form field, with an error or a warning where one is given, and keeps the value in its state so
 * that a move sticks.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { FormField } from '../field/form-field';
import { Slider, type SliderProps } from './slider';

/**
 * Without props the slider gets no value and stands halfway, at 50.
 */
const show =
  (props: Partial<SliderProps> = {}, errorText?: string, warningText?: string) =>
  () => {
    const [value, setValue] = useState(props.value);
    return (
      <FormField label="Alarm threshold" errorText={errorText} warningText={warningText}>
        <Slider
          min={0}
          max={100}
          {...props}
          value={value}
          onChange={({ detail }) => setValue(detail.value)}
        />
      </FormField>
    );
  };

/**
 * For a value without a name `get` returns undefined, which makes the slider read it out as lying
 * between two others.
 */
const levels = new Map([
  [0, 'Never'],
  [50, 'Sometimes'],
  [100, 'Always'],
]);

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Slider',
  states: showInRoom(420, {
    'Without a value': show(),
    'With units': show({
      value: 30,
      valueFormatter: (value) => `${value} °C`,
      referenceValues: [25, 50, 75],
    }),
    'With long labels': show({
      value: 30,
      valueFormatter: (value) => `${value} millimetres per second`,
      referenceValues: [25, 50, 75],
    }),
    'Between two whole numbers': show({ value: 4.3, max: 10 }),
    'With tick marks': show({ value: 60, step: 10, tickMarks: true }),
    'With named values': show({
      value: 30,
      referenceValues: [50],
      // 50 has to be a reference value too, as neighbours are sought only there and at the ends.
      // Without it 30 would be read out between Never and Always.
      valueFormatter: (value) => levels.get(value),
      i18nStrings: { valueTextRange: (previous, value, next) => `${value}, between ${previous} and ${next}` },
    }),
    'In fine steps': show({ value: 0.35, max: 1, step: 0.01 }),
    'Without a fill line': show({
      value: 4,
      min: -10,
      max: 10,
      step: 2,
      tickMarks: true,
      hideFillLine: true,
    }),
    'With an error': show({ value: 90 }, 'The machine would never stop.'),
    'With a warning': show({ value: 80, step: 20, tickMarks: true }, undefined, 'This is more than usual.'),
    'Read-only': show({ value: 40, readOnly: true }),
    Disabled: show({ value: 40, step: 20, tickMarks: true, disabled: true }),
  }),
};

export default entry;
