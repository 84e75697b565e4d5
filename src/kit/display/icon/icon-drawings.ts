/** An SVG path, or a circle as centre x, centre y and radius, on a grid of 16 by 16. */
type IconShape = string | readonly [cx: number, cy: number, r: number];

/** An icon's shapes by the way they are drawn. */
export type IconDrawing = Partial<Record<IconShapeLook, readonly IconShape[]>>;

/**
 * What a look means is settled by lookClasses in built-in-icons.tsx. Its Record type asks for an
 * entry per look, so a look added here does not compile until it has one there. An icon may mix
 * looks: "calendar" has its frame under round and its bar and day under solid. Of the looks with a
 * fill, solid is the one that also carries the no-stroke class; filled and filledRound leave it
 * off.
 */
export type IconShapeLook = 'line' | 'round' | 'roundEnds' | 'solid' | 'filled' | 'filledRound';

/**
 * Taken from the keys of the table, so a new drawing is a valid name at once, and a renamed one
 * fails to compile wherever the old name is written out. The type is gone at run time: a name that
 * was cast may still be missing, which is why getDrawing in icon.tsx looks it up before use.
 */
export type IconName = keyof typeof iconDrawings;

/**
 * Shared by "heart" and "heart-filled", so the outline stays in place when one takes the place of
 * the other. The path starts at the lower tip (8, 14), goes up to (2.1, 8.1), bends over to (7.2,
 * 3), dips to the notch at (8, 3.8) and mirrors this on the right by way of (8.8, 3) and (13.9,
 * 8.1). Both sides lie 5.9 from the middle at x = 8; change them together.
 */
const heart = 'M8 14L2.1 8.1a3.6 3.6 0 0 1 5.1-5.1L8 3.8l.8-.8a3.6 3.6 0 0 1 5.1 5.1z';
/**
 * The body of the three audio icons. It reaches from x = 1 to 7 and is centred on y = 8, which
 * leaves the right side free for the waves from 9.5 on. "audio-off" appends its cross to this
 * string, which works because the path is closed by z and the cross begins with a capital M. A
 * small m would count from the speaker's starting point (1, 6) instead.
 */
const speaker = 'M1 6v4h2.5L7 13V3L3.5 6z';
/**
 * Shared by the whole, filled and half star, so all three have the same outline. From the top at
 * (8, 1.2) the small l steps add up: 1.94 and 4.63 lead to (9.94, 5.83), then 5 and .41 to the
 * right point at (14.94, 6.24). The capital L at (8, 11.8) sets the lower notch outright, and the
 * steps after it mirror the first ones, with the left point at (1.06, 6.24). "star-half" lays a
 * solid shape from x = 2 to 8 over it, which has to follow if the star moves.
 */
const star = 'M8 1.2l1.94 4.63 5 .41-3.8 3.28 1.15 4.89L8 11.8l-4.29 2.61 1.15-4.89-3.8-3.28 5-.41z';

/**
 * The check by satisfies keeps the exact keys, from which IconName is made; a plain Record
 * annotation would widen them to string. In the paths a capital letter takes grid positions and a
 * small one steps from the last point: "add-plus" goes to (8, 1) and 14 down, then to (1, 8) and
 * 14 right. Shapes that touch share numbers: the circle of "settings" has radius 4.5 around 8, so
 * its right spoke starts at 12.5 and the slanting ones near 11.2, which is 8 + 4.5 × 0.707.
 */
export const iconDrawings = {
  'add-plus': { line: ['M8 1v14M1 8h14'] },
  'anchor-link': { round: ['M7 4H5a4 4 0 0 0 0 8h2M9 4h2a4 4 0 0 1 0 8H9M5 8h6'] },
  'angle-down': { round: ['M2 5l6 6 6-6'] },
  'angle-left-double': { round: ['M8 2L2 8l6 6M14 2L8 8l6 6'] },
  'angle-left': { round: ['M11 2L5 8l6 6'] },
  'angle-right-double': { round: ['M2 2l6 6-6 6M8 2l6 6-6 6'] },
  'angle-right': { round: ['M5 2l6 6-6 6'] },
  'angle-up': { round: ['M2 11l6-6 6 6'] },
  'arrow-left': { round: ['M15 8H2M8 2L2 8l6 6'] },
  'arrow-right': { round: ['M1 8h13M8 2l6 6-6 6'] },
  'audio-full': { round: [speaker], line: ['M9.5 5.5a3.5 3.5 0 0 1 0 5M12 2.5a7.5 7.5 0 0 1 0 11'] },
  'audio-half': { round: [speaker], line: ['M9.5 5.5a3.5 3.5 0 0 1 0 5'] },
  'audio-off': { round: [`${speaker}M10 5.5l5 5M15 5.5l-5 5`] },
  bug: {
    line: [
      'M5 7.5a3 3 0 0 1 6 0v3a3 3 0 0 1-6 0zM1 9h4M11 9h4M2 3l3.5 3M14 3l-3.5 3M2 15l3.5-3M14 15l-3.5-3',
    ],
  },
  calendar: { round: ['M2 3h12v11H2zM5 0v3M11 0v3'], solid: ['M2 4h12v2H2zM9 9h2v2H9z'] },
  call: { round: ['M6 2H2c0 7.5 4.5 12 12 12v-4l-3.5-1.5-1.2 1.2Q7.5 8.5 6.3 6.7L7.5 5.5z'] },
  'caret-down-filled': { filledRound: ['M3 5.5h10L8 11z'] },
  'caret-down': { round: ['M3 5.5h10L8 11z'] },
  'caret-left-filled': { filledRound: ['M10.5 3v10L5 8z'] },
  'caret-right-filled': { filledRound: ['M5.5 3v10L11 8z'] },
  'caret-up-filled': { filledRound: ['M3 10.5h10L8 5z'] },
  'caret-up': { round: ['M3 10.5h10L8 5z'] },
  check: { round: ['M1.5 8.5L6 13l8.5-10'] },
  close: { round: ['M2.5 2.5l11 11M13.5 2.5l-11 11'] },
  contact: { round: ['M1 2h14v9H8l-4 4v-4H1z', 'M4.5 6.5h7'] },
  copy: { round: ['M5 5h9v9H5z', 'M11 5V2H2v9h3'] },
  'delete-marker': { round: ['M6 2h9v12H6L1 8z', 'M8 5.5l5 5M13 5.5l-5 5'] },
  download: { round: ['M8 1v9', 'M4 6.5l4 4 4-4M1 10v4h14v-4'] },
  'drag-indicator': {
    solid: [
      [5.5, 3, 1.5],
      [10.5, 3, 1.5],
      [5.5, 8, 1.5],
      [10.5, 8, 1.5],
      [5.5, 13, 1.5],
      [10.5, 13, 1.5],
    ],
  },
  edit: { round: ['M11 2l3 3-9 9H2v-3z'] },
  ellipsis: {
    solid: [
      [8, 2.5, 1.75],
      [8, 8, 1.75],
      [8, 13.5, 1.75],
    ],
  },
  envelope: { round: ['M1 3h14v10H1z', 'M1 4l7 5 7-5'] },
  expand: { round: ['M10 2h4v4M14 2L9 7', 'M6 14H2v-4M2 14l5-5'] },
  external: { round: ['M7 2H2v12h12V9', 'M10 2h4v4M14 2L7.5 8.5'] },
  'file-open': { round: ['M7 15H3V1h6l4 4v2', 'M8 11h6M11.5 8l3 3-3 3'] },
  file: { round: ['M3 1h6l4 4v10H3z', 'M8.5 1v4.5H13'] },
  filter: { round: ['M1.5 2h13L10 8v4l-4 2V8z'] },
  flag: { round: ['M3 16V2h10l-2.5 3.5L13 9H3'] },
  'folder-open': { round: ['M1 13V3h5l2 2h5v3', 'M1 13l3-5h11l-3 5z'] },
  folder: { round: ['M1 3h5l2 2h7v8H1z'] },
  'gen-ai': {
    round: [
      'M6.5 3c.6 3.6 1.9 4.9 5.5 5.5-3.6.6-4.9 1.9-5.5 5.5C5.9 10.4 4.6 9.1 1 8.5 4.6 7.9 5.9 6.6 6.5 3z',
    ],
    solid: ['M13 0c.3 2 1 2.7 3 3-2 .3-2.7 1-3 3-.3-2-1-2.7-3-3 2-.3 2.7-1 3-3z'],
  },
  'group-active': {
    solid: [
      'M2 4.5a4 4 0 1 0 8 0 4 4 0 1 0-8 0zM0 16c0-4.5 2-6.5 6-6.5s6 2 6 6.5zM10.7 1.5h.8a3 3 0 0 1 0 6h-.8a6 6 0 0 0 0-6zM12.5 9.7c2.5.8 3.5 2.8 3.5 6.3h-2.5c0-2.6-.2-4.6-1-6.3z',
    ],
  },
  group: {
    line: ['M3 4.5a3 3 0 1 0 6 0 3 3 0 1 0-6 0zM1 15c0-3.5 1.5-5 5-5s5 1.5 5 5'],
    filled: ['M11.5 2.5a2 2 0 0 1 0 4zM13 10.5c1.3.8 2 2.3 2 4.5'],
  },
  'heart-filled': { filledRound: [heart] },
  heart: { round: [heart] },
  'insert-row': { round: ['M1 2h14v4H1z', 'M8 8.5v7M4.5 12h7'] },
  key: {
    round: ['M8.3 7.7L15 1M11.5 4.5l3 3', 'M1.5 10.5a4 4 0 1 0 8 0 4 4 0 1 0-8 0z'],
    solid: [[5.5, 10.5, 1]],
  },
  keyboard: { line: ['M1 3h14v10H1zM4 6h2M7 6h2M10 6h2M5 10h6'] },
  'lock-private': { round: ['M2.5 7h11v8h-11z', 'M5 7V4a3 3 0 0 1 6 0v3'] },
  menu: { round: ['M1 3h14M1 8h14M1 13h14'] },
  'microphone-off': {
    line: ['M1.5 1.5l13 13M2 7a6 6 0 0 0 9.5 4.9M8 13v3M14 7a6 6 0 0 1-.8 3'],
    filled: ['M6 6.7V7a2 2 0 0 0 2.5 1.94zM6.26 2.02A2 2 0 0 1 10 3v2.76z'],
  },
  microphone: { round: ['M6 3a2 2 0 0 1 4 0v4a2 2 0 0 1-4 0z', 'M2 7a6 6 0 0 0 12 0M8 13v3'] },
  multiscreen: { round: ['M5 6h10v8H5z', 'M1 10V2h11'] },
  notification: { round: ['M8 1a5 5 0 0 1 5 5v3l2 3H1l2-3V6a5 5 0 0 1 5-5z', 'M6.5 15h3'] },
  redo: { round: ['M15 5H5.5a4.5 4.5 0 0 0 0 9H11M11 1l4 4-4 4'] },
  refresh: { line: ['M13.5 10A6 6 0 1 1 13 5'], round: ['M14 .5V5H9.5'] },
  remove: { round: ['M1 4h14', 'M5.5 4V1h5v3M3 4l1 11h8l1-11'] },
  'resize-area': { round: ['M15 3L3 15M15 9l-6 6'] },
  script: { round: ['M5 4L1 8l4 4M11 4l4 4-4 4'], line: ['M9.5 2l-3 12'] },
  search: { round: [[6.5, 6.5, 5.5], 'M10.5 10.5L15 15'] },
  security: { round: ['M8 1l6 2v5c0 3.5-2.5 6-6 7-3.5-1-6-3.5-6-7V3z'], line: ['M5 7.5L7.5 10 11 5.5'] },
  send: { round: ['M1 2l14 6-14 6 2-6z', 'M3 8h5'] },
  settings: {
    roundEnds: [
      [8, 8, 4.5],
      'M12.5 8h2M11.2 11.2l1.4 1.4M8 12.5v2M4.8 11.2l-1.4 1.4M3.5 8h-2M4.8 4.8L3.4 3.4M8 3.5v-2M11.2 4.8l1.4-1.4',
    ],
  },
  share: {
    line: [
      'M2 8a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM10 3a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM10 13a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM5.7 7l4.6-3M5.7 9l4.6 3',
    ],
  },
  shrink: { round: ['M9 3v4h4M9 7l5.5-5.5M7 13V9H3M7 9l-5.5 5.5'] },
  'star-filled': { filledRound: [star] },
  'star-half': { round: [star], solid: ['M8 2v10l-4 2 1-5-3-3 4-.5z'] },
  star: { round: [star] },
  'status-in-progress': {
    line: [[8, 8, 7]],
    solid: [
      'M4 8a1 1 0 1 0 2 0 1 1 0 1 0-2 0zM7 8a1 1 0 1 0 2 0 1 1 0 1 0-2 0zM10 8a1 1 0 1 0 2 0 1 1 0 1 0-2 0z',
    ],
  },
  'status-info': { line: [[8, 8, 7], 'M8 12V7M8 6V4'] },
  'status-negative': { line: [[8, 8, 7], 'M5.5 5.5l5 5M10.5 5.5l-5 5'] },
  'status-pending': { line: [[8, 8, 7]], round: ['M8 4v4.5h3.5'] },
  'status-positive': { line: [[8, 8, 7]], round: ['M4.5 8L7 10.5l4-5'] },
  'status-stopped': { line: [[8, 8, 7], 'M5 8h6'] },
  'status-warning': { round: ['M8 1.5l7 12.5H1zM8 6v3.5M8 10.5v2'] },
  'subtract-minus': { round: ['M1 8h14'] },
  suggestions: { round: ['M6 12v-1.5a5 5 0 1 1 4 0V12z', 'M6 15h4'] },
  'thumbs-down-filled': { solid: ['M0 1h4v9H0zM5 1h8.5L16 10h-5v3.5c0 1.5-1 2.5-2.5 2.5L5 9.5z'] },
  'thumbs-down': { round: ['M5 9l3 6c1.5 0 2-1 2-2.5V10h5L13.5 2H5zM5 9H1V2h4'] },
  'thumbs-up-filled': { solid: ['M0 6h4v9H0zM5 15h8.5L16 6h-5V2.5C11 1 10 0 8.5 0L5 6.5z'] },
  'thumbs-up': { round: ['M5 7l3-6c1.5 0 2 1 2 2.5V6h5l-1.5 8H5zM5 7H1v7h4'] },
  ticket: { round: ['M1 3h14v3a2 2 0 0 0 0 4v3H1v-3a2 2 0 0 0 0-4z'] },
  'treeview-collapse': { round: ['M2 2h12v12H2z', 'M5 8h6'] },
  'treeview-expand': { round: ['M2 2h12v12H2z', 'M5 8h6M8 5v6'] },
  undo: { round: ['M1 5h9.5a4.5 4.5 0 0 1 0 9H5M5 1L1 5l4 4'] },
  unlocked: { round: ['M2.5 7h11v8h-11z', 'M5 7V4a3 3 0 0 1 6 0'] },
  'upload-download': { round: ['M4.5 15V2M1 5.5L4.5 2 8 5.5M11.5 1v13M8 10.5l3.5 3.5 3.5-3.5'] },
  upload: { round: ['M8 11V2', 'M4 5.5l4-4 4 4M1 10v4h14v-4'] },
  'user-profile-active': { filled: [[8, 4, 3]], round: ['M2 15c0-3.5 2-5 6-5s6 1.5 6 5z'] },
  'user-profile': { line: [[8, 4, 3]], round: ['M2 15c0-3.5 2-5 6-5s6 1.5 6 5z'] },
  'video-off': { line: ['M1.5 1.5l13 13M3 3H1v10h8.5V9.5M6.5 3h3v3M13 8l2-1.5v3z'] },
  'video-on': { line: ['M1 3h8.5v10H1z'], solid: ['M11.3 8L16 4.5v7z'] },
  'video-unavailable': { line: ['M1 3h8.5v10H1zM3.25 6l4 4M7.25 6l-4 4M13 8l2-1.5v3z'] },
  'view-full': { round: ['M1 2h14v12H1z'], solid: ['M4 5h8v6H4z'] },
  'view-horizontal': { round: ['M1 2h14v12H1z'], solid: ['M3 9h10v3H3z'] },
  'view-vertical': { round: ['M1 2h14v12H1z'], solid: ['M9 4h4v8H9z'] },
  'zoom-in': { line: [[6.5, 6.5, 5.5], 'M10.5 10.5L15 15M6.5 4v5M4 6.5h5'] },
  'zoom-out': { line: [[6.5, 6.5, 5.5], 'M10.5 10.5L15 15M4 6.5h5'] },
  'zoom-to-fit': { round: ['M1 5V1h4M11 1h4v4M15 11v4h-4M5 15H1v-4M6 6h4v4H6z'] },
} satisfies Record<string, IconDrawing>;
