/*
 * Draws four small pictures, bottom and side for the classic and the refreshed look, as lists of
 * rectangles in SVG units. Helpers turn columns and rows into such lists, and one function renders
 * a list in order, so later shapes cover earlier ones and backgrounds must come first. The
 * pictures are built once, when the module loads, and are styled by a CSS class for each role.
 */
import styles from './position-illustrations.module.css';

type Role =
  | 'layout-top'
  | 'layout-main'
  | 'window'
  | 'heading'
  | 'column-header'
  | 'default'
  | 'input-default'
  | 'separator'
  | 'secondary'
  | 'primary'
  | 'disabled';

type Shape = readonly [role: Role, x: number, y: number, width: number, height: number];

/** Bars of text, in columns that begin at the given places. */
function row(y: number, columns: readonly number[], width: number, role: Role = 'default'): Shape[] {
  return columns.map((x) => [role, x, y, width, 4]);
}

/** Rows of a table, each with a line below it. */
function tableRows(
  from: number,
  to: number,
  step: number,
  columns: readonly number[],
  width: number,
): Shape[] {
  // Lines run from the first column to the end of the last: columns 20, 74, 128 and 182 with width
  // 36 give a line from 20 to 218, so 198 wide.
  const [start = 0] = columns;
  const end = (columns.at(-1) ?? 0) + width;
  const shapes: Shape[] = [];
  for (let y = from; y <= to; y += step) {
    shapes.push(...row(y, columns, width));
    // Halfway between two bars: for a row at 44 and a step of 16 the bar ends at 48, the next
    // begins at 60 and the line lies at 54. The last row has no line.
    if (y < to) shapes.push(['separator', start, y + step / 2 + 2, end - start, 1]);
  }
  return shapes;
}

/**
 * The place serves as React key, so two shapes of one picture must not share the same x, y, width
 * and height. Heights from 3 to 8 get rounded corners; thin lines and large areas stay square.
 */
function draw(width: number, height: number, shapes: readonly Shape[]) {
  return (
    <svg
      viewBox={`0 0 ${width} ${height}`}
      className={styles.illustration}
      aria-hidden="true"
      focusable="false"
    >
      {shapes.map(([role, ...place]) => {
        const [x, y, shapeWidth, shapeHeight] = place;
        return (
          <rect
            key={place.join()}
            className={styles[`preference-icon--${role}`]}
            x={x}
            y={y}
            width={shapeWidth}
            height={shapeHeight}
            rx={shapeHeight > 2 && shapeHeight < 9 ? 1 : 0}
          />
        );
      })}
    </svg>
  );
}

export const classicBottomIllustration = draw(240, 134, [
  ['layout-main', 0, 0, 240, 134],
  ['layout-top', 0, 0, 240, 10],
  ['window', 12, 18, 216, 54],
  ['secondary', 174, 24, 20, 7],
  ['primary', 200, 24, 20, 7],
  ['separator', 12, 37, 216, 1],
  ...tableRows(44, 60, 16, [20, 74, 128, 182], 36),
  ['window', 1, 80, 238, 53],
  ['heading', 12, 88, 60, 6],
  ['secondary', 204, 87, 24, 8],
  ...row(106, [12, 70, 128, 186], 42),
  ...row(118, [12, 70, 128, 186], 42),
]);

export const classicSideIllustration = draw(239, 134, [
  ['layout-main', 0, 0, 239, 134],
  ['layout-top', 0, 0, 239, 10],
  ['window', 12, 18, 132, 108],
  ['secondary', 92, 24, 18, 7],
  ['primary', 116, 24, 20, 7],
  ['separator', 12, 37, 132, 1],
  ...tableRows(44, 114, 14, [20, 60, 100], 32),
  ['window', 154, 10, 84, 123],
  ['heading', 162, 20, 36, 6],
  ['secondary', 210, 19, 20, 8],
  ...[42, 58, 74, 90].flatMap((y) => row(y, [162, 200], 30)),
]);

const refreshWindow: Shape[] = [
  ['layout-main', 0, 0, 230, 128],
  ['layout-top', 0, 0, 230, 7],
];

/**
 * The three buttons are placed back from the right edge: with 212 they begin at 156, 175 and 194,
 * four units apart, and the last ends at 212.
 */
function refreshToolbar(end: number): Shape[] {
  return [
    ['disabled', 6, 12, 5, 5],
    ['heading', 16, 12, 34, 5],
    ['secondary', end - 56, 11, 15, 7],
    ['secondary', end - 37, 11, 15, 7],
    ['primary', end - 18, 11, 18, 7],
  ];
}

export const refreshBottomIllustration = draw(230, 128, [
  ...refreshWindow,
  ...refreshToolbar(212),
  ['input-default', 218, 11, 7, 7],
  ...row(27, [16, 68, 120, 172], 40, 'column-header'),
  ...tableRows(39, 63, 12, [16, 68, 120, 172], 40),
  ['window', 1, 76, 228, 51],
  ['disabled', 107, 79, 16, 2],
  ['heading', 16, 86, 50, 5],
  ['disabled', 196, 86, 5, 5],
  ['disabled', 207, 86, 5, 5],
  ...[99, 106, 113].flatMap((y) => row(y, [16, 68, 120, 172], 40)),
]);

/**
 * The toolbar ends at 134, where the last column (100 + 34) ends too, which leaves 8 units before
 * the panel at 142.
 */
export const refreshSideIllustration = draw(230, 128, [
  ...refreshWindow,
  ...refreshToolbar(134),
  ...row(27, [16, 58, 100], 34, 'column-header'),
  ...tableRows(39, 111, 12, [16, 58, 100], 34),
  ['window', 142, 7, 74, 120],
  ['disabled', 145, 60, 2, 14],
  ['heading', 152, 16, 30, 5],
  ['disabled', 194, 16, 5, 5],
  ['disabled', 204, 16, 5, 5],
  ['separator', 152, 27, 58, 1],
  ...[36, 48, 60, 72].flatMap((y) => row(y, [152, 184], 26)),
  ['input-default', 220, 12, 6, 6],
  ['input-default', 220, 22, 6, 6],
]);
