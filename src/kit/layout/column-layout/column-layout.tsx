/*
 * Arranges children in rows of equal columns and marks each cell with its position in the row, so
 * that the styles can draw lines and gaps. The public component fills in defaults and registers
 * itself, then hands over to the internal one, which other components can use with a different tag
 * or a breakpoint of their own. There the path splits: with a `minColumnWidth` the count follows
 * the measured width, otherwise a breakpoint. Both paths end in the same rendering step, which
 * attaches the measuring ref to the element around the cells.
 */
import { clsx } from 'clsx';
import type { ElementType, ReactNode, RefCallback } from 'react';
import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';
import { type BreakpointName, useContainerBreakpoint } from '#src/kit/core/looks/breakpoints';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { flattenChildren } from '../space-between/flatten-children';
import { COLUMN_LAYOUT_BREAKPOINTS, getFlexibleColumnCount, getGridColumnCount } from './column-count';
import styles from './column-layout.module.css';

export interface ColumnLayoutProps extends RootProps {
  /** From 1 to 4; narrower layouts show fewer. */
  columns?: number;
  /** "text-grid" separates the columns by lines of its own. */
  variant?: 'default' | 'text-grid';
  /** Lines between rows, columns or both; not with a `minColumnWidth`. */
  borders?: 'none' | 'horizontal' | 'vertical' | 'all';
  /**
   * Has no effect on the "text-grid" variant, which takes its own class in place of those for
   * borders and gutters.
   */
  disableGutters?: boolean;
  /** In px. Lets the number of columns follow the room that they need. */
  minColumnWidth?: number;
  children?: ReactNode;
}

/**
 * The defaults are set here as well as in the internal component, so that the registration
 * receives the values in effect and not undefined.
 */
export function ColumnLayout({
  columns = 1,
  variant = 'default',
  borders = 'none',
  disableGutters = false,
  ...props
}: ColumnLayoutProps) {
  const { minColumnWidth } = props;
  const defaulted = { borders, columns, disableGutters, variant };
  const registration = useComponentRegistration('ColumnLayout', { props: { ...defaulted, minColumnWidth } });
  return <InternalColumnLayout {...defaulted} {...getExternalProps(props)} {...registration} />;
}
setDisplayName(ColumnLayout, 'ColumnLayout');

interface InternalColumnLayoutProps extends ColumnLayoutProps, InternalRootProps {
  /** The element around the columns. */
  __tagOverride?: ElementType;
  /** Measured by the caller. */
  __breakpoint?: BreakpointName | null;
}

/**
 * A `minColumnWidth` of 0 counts as none and leads to the grid.
 */
export function InternalColumnLayout({
  columns = 1,
  variant = 'default',
  borders = 'none',
  disableGutters = false,
  minColumnWidth,
  children,
  __tagOverride,
  __breakpoint,
  __internalRootRef,
  ...props
}: InternalColumnLayoutProps) {
  // `borders` is left out because only the grid takes it; on the flexible path it falls back to
  // "none" in `Columns`.
  const cells = { columns, variant, disableGutters, children, __tagOverride };
  return (
    <div {...pickRootProps(props)} ref={__internalRootRef}>
      {minColumnWidth ? (
        <FlexibleColumnLayout {...cells} minColumnWidth={minColumnWidth} />
      ) : (
        <GridColumnLayout {...cells} borders={borders} __breakpoint={__breakpoint} />
      )}
    </div>
  );
}

type LayoutProps = Pick<
  InternalColumnLayoutProps,
  'variant' | 'borders' | 'disableGutters' | 'children' | '__tagOverride'
> & { columns: number };

/**
 * A breakpoint from the caller wins over the one measured here. Null falls through to the own
 * measurement, just like undefined. The hook runs in either case, as hooks may not be conditional.
 */
function GridColumnLayout({
  columns,
  __breakpoint,
  ...props
}: LayoutProps & Pick<InternalColumnLayoutProps, '__breakpoint'>) {
  const [breakpoint, measureRef] = useContainerBreakpoint(COLUMN_LAYOUT_BREAKPOINTS);
  const count = getGridColumnCount(columns, __breakpoint ?? breakpoint);
  return <Columns {...props} measureRef={measureRef} count={count} />;
}

function FlexibleColumnLayout({
  columns,
  minColumnWidth,
  ...props
}: LayoutProps & { minColumnWidth: number }) {
  // Until there is a width, the count is the wanted number of columns, so a narrow layout starts
  // with all of them and drops to fewer once measured.
  const [width, measureRef] = useContainerMeasure(({ contentBoxWidth }) => contentBoxWidth);
  const count = getFlexibleColumnCount(columns, minColumnWidth, width);
  return <Columns {...props} measureRef={measureRef} count={count} />;
}

interface ColumnsProps extends Omit<LayoutProps, 'columns'> {
  measureRef: RefCallback<HTMLElement>;
  /** How many cells make up a row; without it each is as wide as its content. */
  count: number | undefined;
}

/**
 * Works out rows from a flat list of cells, as there is no element for a row. Without a count all
 * cells form a single row and no grid style is set.
 */
function Columns({
  measureRef,
  count,
  variant,
  borders = 'none',
  disableGutters,
  children,
  __tagOverride: Tag = 'div',
}: ColumnsProps) {
  const cells = flattenChildren(children);
  const perRow = count ?? cells.length;
  // The index of the first cell in the last row. With 5 cells in rows of 3 it is floor(4 / 3) * 3
  // = 3, so cells 3 and 4 are in the last row. Subtracting 1 matters for full rows: 6 cells give 3
  // as well, where 6 / 3 would point past the end.
  const lastRowStart = Math.floor((cells.length - 1) / perRow) * perRow;
  const look =
    variant === 'text-grid'
      ? styles['text-grid']
      : [styles[`borders-${borders}`], disableGutters && styles['no-gutters']];
  // The lower bound of 0 in `minmax` lets a column become narrower than its content; a bare `1fr`
  // would let a long word widen its column and make the others unequal.
  return (
    <Tag
      ref={measureRef}
      className={clsx(styles.columns, look)}
      style={count ? { display: 'grid', gridTemplateColumns: `repeat(${count}, minmax(0, 1fr))` } : undefined}
    >
      {cells.map(({ key, child }, index) => (
        <div
          key={key}
          className={clsx(
            styles.cell,
            index % perRow === 0 && styles['first-in-row'],
            (index + 1) % perRow === 0 && styles['last-in-row'],
            index >= lastRowStart && styles['in-last-row'],
          )}
        >
          {child}
        </div>
      ))}
    </Tag>
  );
}
