/*
 * Turns the icon drawings into React elements while the module loads. The shapes of an icon get
 * the class names of their look and go together into one svg. The small sparkle stands outside the
 * table, so whoever draws an icon has to choose it.
 */
import { createElement, type ReactElement } from 'react';
import { type IconDrawing, type IconName, type IconShapeLook, iconDrawings } from './icon-drawings';

/**
 * Has to stand above BUILT_IN_ICONS, whose draw calls read it at load. With undefined, a shape
 * gets no class attribute.
 */
const lookClasses: Record<IconShapeLook, string | undefined> = {
  line: undefined,
  round: 'stroke-linejoin-round',
  roundEnds: 'stroke-linecap-round stroke-linejoin-round',
  solid: 'filled no-stroke',
  filled: 'filled',
  filledRound: 'filled stroke-linejoin-round',
};

/** Every named icon's drawing. Each is made once and shared by all icons that show it. */
export const BUILT_IN_ICONS = Object.fromEntries(
  Object.entries(iconDrawings).map(([name, drawing]) => [name, draw(drawing)]),
) as Record<IconName, ReactElement>;

/** The outline of "gen-ai" would fill up at this size. */
export const smallGenAiIcon = (
  <svg
    xmlns="http://www.w3.org/2000/svg"
    viewBox="0 0 16 16"
    style={{ width: 12, height: 12, margin: 2 }}
    focusable="false"
    aria-hidden="true"
    data-testid="gen-ai-filled"
  >
    <path className="filled" d="M8 2c.8 4 2 5.2 6 6-4 .8-5.2 2-6 6-.8-4-2-5.2-6-6 4-.8 5.2-2 6-6z" />
  </svg>
);

function draw(drawing: IconDrawing): ReactElement {
  // Looks keep the order in which the drawing lists them, so later shapes paint over earlier ones.
  const shapes = Object.entries(drawing).flatMap(([look, geometries]) => {
    const className = lookClasses[look as IconShapeLook];
    return geometries.map((geometry) =>
      typeof geometry === 'string'
        ? createElement('path', { className, d: geometry })
        : createElement('circle', { className, cx: geometry[0], cy: geometry[1], r: geometry[2] }),
    );
  });
  const attributes = {
    xmlns: 'http://www.w3.org/2000/svg',
    viewBox: '0 0 16 16',
    focusable: 'false',
    'aria-hidden': true,
  };
  // Spread into separate children, for which React asks no keys.
  return createElement('svg', attributes, ...shapes);
}
