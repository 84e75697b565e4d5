/*
 * Reads the chosen range from the user settings in the store and writes it back there, so a change
 * made through one caller reaches all the others.
 */
import { type MeasurementRange, setMeasurementsRange } from '#src/store/slices/user-settings';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { defaultMeasurementRange } from './range-presets';

export type MeasurementsRangeControl = ReturnType<typeof useMeasurementsRange>;

/** The one range that the charts of all positions show. */
export function useMeasurementsRange() {
  const dispatch = useAppDispatch();
  const measurementsRange = useAppSelector(
    ({ userSettings }): MeasurementRange => userSettings.measurementsRange ?? defaultMeasurementRange,
  );
  return {
    measurementsRange,
    // Null or undefined stores the default range itself.
    setMeasurementsRange(range?: MeasurementRange | null) {
      dispatch(setMeasurementsRange(range ?? defaultMeasurementRange));
    },
  };
}
