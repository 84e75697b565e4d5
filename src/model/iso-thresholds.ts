import type { LengthUnit } from '#src/shared/units';
import type { IsoClass } from './iso-classes';

/** Where the warning and the alarm zone of the ISO velocity begin, in the user's velocity unit. */
export interface IsoClassThresholds {
  warningThreshold?: number;
  alarmThreshold?: number;
  deprecated?: boolean;
}

/** A custom class has thresholds of its own. */
const classesWithoutThresholds = { CUSTOM: {}, FAN_BV2: { deprecated: true }, UNKNOWN: { deprecated: true } };

/** The boundaries of the zones B to C and C to D for machines of the classes I to IV in ISO 20816. */
export const isoClassThresholds: Record<LengthUnit, Record<IsoClass, IsoClassThresholds>> = {
  mm: {
    CLASS1: { warningThreshold: 1.8, alarmThreshold: 4.5 },
    CLASS2: { warningThreshold: 2.8, alarmThreshold: 7.1 },
    CLASS3: { warningThreshold: 4.5, alarmThreshold: 11.2 },
    CLASS4: { warningThreshold: 7.1, alarmThreshold: 18 },
    ...classesWithoutThresholds,
  },
  // Rounded by people who read them off a table, so not computed.
  inch: {
    CLASS1: { warningThreshold: 0.071, alarmThreshold: 0.177 },
    CLASS2: { warningThreshold: 0.11, alarmThreshold: 0.28 },
    CLASS3: { warningThreshold: 0.177, alarmThreshold: 0.44 },
    CLASS4: { warningThreshold: 0.28, alarmThreshold: 0.71 },
    ...classesWithoutThresholds,
  },
};
