import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { IsoClass } from './iso-classes';
import { type IsoClassThresholds, isoClassThresholds } from './iso-thresholds';
import {
  buildMeasurementFeatures,
  type MeasurementFeatures,
  type UnitPreferences,
} from './measurement-features';

/** Every measured feature and the limits of every ISO class, in the user's units and language. */
export function useMeasurementFeatures({ lengthUnit, temperatureUnit }: UnitPreferences): {
  features: MeasurementFeatures;
  isoClasses: Record<IsoClass, IsoClassThresholds>;
} {
  const { t } = useTranslation();
  return useMemo(
    () => ({
      features: buildMeasurementFeatures({ lengthUnit, temperatureUnit }, t),
      isoClasses: isoClassThresholds[lengthUnit],
    }),
    [lengthUnit, temperatureUnit, t],
  );
}
