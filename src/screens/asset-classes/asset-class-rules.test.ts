/*
 * Checks the arithmetic between limits stored in m/s and the texts a user types: rounding for
 * display, the way back, partial edits and the errors of two entered limits.
 */
import { expect, test } from 'vitest';
import {
  applyEdit,
  findThresholdErrors,
  readDraft,
  thresholdsInDisplayUnit,
  toDraft,
  velocityUnitOf,
} from './asset-class-rules';

const classOf = (WarningThreshold: number, AlarmThreshold: number) => ({
  AssetClassThresholds: { WarningThreshold, AlarmThreshold },
});

// 0.0045 m/s / 0.0254 is 0.17717, shown as 0.177 inch/s. An ISO class passes through unconverted,
// and missing limits show as 0.
test.each([
  ['mm', classOf(0.0045, 0.0071), [4.5, 7.1]],
  ['inch', classOf(0.0045, 0.0071), [0.177, 0.28]],
  ['mm', { ...classOf(1.8, 4.5), isIso: true }, [1.8, 4.5]],
  ['mm', {}, [0, 0]],
] as const)('in %s the class %j shows %j', (lengthUnit, assetClass, shown) => {
  expect(Object.values(thresholdsInDisplayUnit(assetClass, { lengthUnit }))).toEqual(shown);
});

// 0.01 and 0.001 are the smallest steps that two and three decimals can express.
test.each([
  ['mm', 0.01, 99.99],
  ['inch', 0.001, 3.937],
] as const)('what is entered in %s reads back the same', (lengthUnit, warning, alarm) => {
  const { toStored } = velocityUnitOf(lengthUnit);
  const stored = classOf(toStored(warning), toStored(alarm));
  expect(thresholdsInDisplayUnit(stored, { lengthUnit })).toEqual(
    classOf(warning, alarm).AssetClassThresholds,
  );
});

// The stored 0.0024 m/s shows as 0.094 inch/s, which would convert back to 0.0023876. As `warning`
// is not in `changed`, the stored number is kept.
test('an edit in inches leaves the threshold that nobody touched where it was', () => {
  const stored = { ...classOf(0.0024, 0.006), AssetClassName: 'Pumps', AssetClassDescription: 'Old' };
  const preferences = { lengthUnit: 'inch' } as const;
  const changed = { description: 'New', alarm: '0.3' };
  const entered = readDraft({ ...toDraft(stored, preferences), ...changed }, preferences);
  expect(entered && applyEdit(stored, entered, changed)).toEqual({
    AssetClassName: 'Pumps',
    AssetClassDescription: 'New',
    ...classOf(0.0024, 0.3 * 0.0254),
  });
});

// `1,5` becomes NaN, which passes the check of decimals because `Object.is(NaN, NaN)` holds, and
// then fails as not positive. `9` and `10` would be out of order if compared as strings.
test.each([
  ['', '', 2, undefined, undefined],
  ['1.234', '5', 2, 'max_decimals', undefined],
  ['1.234', '1.2345', 3, undefined, 'max_decimals'],
  ['1e-9', '1e3', 2, 'max_decimals', undefined],
  ['0', '-1', 2, 'positive', 'positive'],
  ['1,5', '1e999', 2, 'positive', 'positive'],
  ['5', '5', 2, undefined, 'alarm_greater'],
  ['9', '10', 2, undefined, undefined],
  ['4.55 ', '7.15\t', 2, undefined, undefined],
])('"%s" and "%s" with %i decimals: %s, %s', (warning, alarm, decimals, ...expected) => {
  const errors = Object.values(findThresholdErrors(warning, alarm, decimals));
  expect(errors.map((key) => key?.split('.').at(-1))).toEqual(expected);
});
