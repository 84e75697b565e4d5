/*
 * Checks the pie's angles and label positions as plain numbers, without rendering. Bare values
 * become segments through layOutSegments, these go on to layOutPieLabels, and the results are held
 * against limits such as the plot's edges and a clear distance from the centre.
 */
import { expect, test } from 'vitest';
import { layOutSegments, resolvePieDimensions } from './pie-geometry';
import {
  getPieLabelAngle,
  LABEL_LINE_HEIGHT,
  layOutPieLabels,
  leaveRoomForLabels,
  TEXT_DISTANCE,
} from './pie-label-layout';

/**
 * Takes at least one value, since reduce has no initial value here. The sum serves as the total,
 * and each index is the value's place in the arguments.
 */
function layOut(...values: number[]) {
  const segments = values.map((value, index) => ({ index, color: 'red', datum: { title: '', value } }));
  return layOutSegments(
    segments,
    values.reduce((sum, value) => sum + value),
  );
}

// The total is 100, so 0.4 is raised to 1 and the circle is shared out among 1 + 99.6 = 100.6. The
// zero is dropped, yet the last segment keeps its index 2.
test('segments keep their order; a sliver gets a hundredth, and nothing gets none', () => {
  const segments = layOut(0.4, 0, 99.6);
  expect(segments.map(({ index }) => index)).toEqual([0, 2]);
  expect(segments[0]?.endAngle).toBeCloseTo((2 * Math.PI) / 100.6);
});

// A wide plot takes the middle of the segment. A narrow one expects 9° inside the edge nearer to
// the top or the bottom, 180° where the segment spans the bottom, and the middle where it is only
// 10° wide.
test.each([
  [0, 90, false, 45],
  [0, 90, true, 9],
  [90, 170, true, 161],
  [100, 250, true, 180],
  [80, 90, true, 85],
])('a segment from %d° to %d° (narrow: %s) has its label at %d°', (start, end, isNarrow, expected) => {
  const degree = Math.PI / 180;
  expect(
    getPieLabelAngle({ startAngle: start * degree, endAngle: end * degree }, isNarrow) / degree,
  ).toBeCloseTo(expected);
});

test.each([
  ['at the top', [400, 5, 4, 3, 2, 1], 800],
  ['at the bottom', [100, 2, 2, 2, 2, 110], 800],
  ['on a phone', [400, 5, 4, 3, 2, 1], 320],
])('labels that crowd %s keep clear of each other and of the pie, inside the plot', (_, values, width) => {
  const labelled = layOut(...values).map((segment) => ({ segment, lineCount: 2 }));
  const labels = layOutPieLabels(labelled, resolvePieDimensions('medium', true), { width, height: 312 });
  for (const label of labels) {
    const top = label.end.y - LABEL_LINE_HEIGHT / 2;
    const bottom = top + 2 * LABEL_LINE_HEIGHT;
    expect(Math.max(-top, bottom)).toBeLessThanOrEqual(156);
    expect(Math.hypot(Math.abs(label.end.x) + TEXT_DISTANCE, Math.max(top, -bottom, 0))).toBeGreaterThan(106);
    // A label always finds itself here, so a list of just that label means that no other on its
    // side is closer than the height of its two lines.
    const touched = labels.filter(
      ({ side, end }) => side === label.side && Math.abs(end.y - label.end.y) < bottom - top,
    );
    expect(touched).toEqual([label]);
  }
});

test.each([
  [330, 53],
  [430, 100],
])(
  'in %d px a medium pie has the radius %d, which leaves every label room for its numbers',
  (width, radius) => {
    const dimensions = leaveRoomForLabels(resolvePieDimensions('medium', true), width);
    const labelled = layOut(24, 15, 9, 6, 4).map((segment) => ({ segment, lineCount: 2 }));
    const reaches = layOutPieLabels(labelled, dimensions, { width, height: 312 }).map(({ end }) =>
      Math.abs(end.x),
    );
    expect(dimensions.outerRadius).toBeCloseTo(radius);
    // In 330 px, half the width is 165, so texts have to start less than 85 from the centre to
    // keep more than 80.
    expect(width / 2 - Math.max(...reaches) - TEXT_DISTANCE).toBeGreaterThan(80);
  },
);
