/*
 * Renders the grid's root and wraps each flattened child in a column that is placed by the entry
 * at the same index of gridDefinition. The public component registers itself and passes everything
 * to the internal one, which takes its breakpoint from the caller or from its own measurement. For
 * each column, that breakpoint and the entry yield up to four keys of the style sheet.
 */
import { clsx } from 'clsx';
import type { ElementType, ReactNode, Ref } from 'react';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { type BreakpointName, useContainerBreakpoint } from '#src/kit/core/looks/breakpoints';
import { useKitStyles } from '#src/kit/core/registration/kit-build';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { flattenChildren } from '../space-between/flatten-children';
import sheet from './grid.module.css';
import { type GridColumnDefinition, getGridClassName } from './grid-class-name';

export type { GridColumnDefinition };

export interface GridProps extends RootProps {
  /** One entry for each child, in the children's order. */
  gridDefinition?: readonly GridColumnDefinition[];
  disableGutters?: boolean;
  children?: ReactNode;
}

export function Grid({ disableGutters = false, ...props }: GridProps) {
  const registration = useComponentRegistration('Grid', { props: { disableGutters } });
  // The registration is spread last, so props of the same name can't replace what it holds.
  return <InternalGrid disableGutters={disableGutters} {...props} {...registration} />;
}
setDisplayName(Grid, 'Grid');

interface InternalGridProps extends GridProps, InternalRootProps {
  /** Only attached when the caller measures the grid and gives its breakpoint. */
  ref?: Ref<HTMLElement>;
  /**
   * Undefined lets the grid measure itself. Null already counts as given by the caller, so the
   * grid doesn't fall back to its own measurement while the caller has none yet.
   */
  __breakpoint?: BreakpointName | null;
  __responsiveClassName?(breakpoint: BreakpointName | null): string | undefined;
  __tagOverride?: ElementType;
}

/** Lays its children out in rows of twelve columns. */
export function InternalGrid({
  ref,
  gridDefinition = [],
  disableGutters = false,
  children,
  __breakpoint,
  __responsiveClassName,
  __tagOverride: Tag = 'div',
  __internalRootRef,
  ...props
}: InternalGridProps) {
  const styles = useKitStyles(sheet);
  // Hooks must run in every render, so this one also runs when the caller measures; its ref then
  // stays unattached and its result unused.
  const [measuredBreakpoint, measureRef] = useContainerBreakpoint();
  const isMeasuredByCaller = __breakpoint !== undefined;
  const breakpoint = isMeasuredByCaller ? __breakpoint : measuredBreakpoint;
  const { className, ...rootProps } = pickRootProps(props);

  return (
    <Tag
      {...rootProps}
      ref={useMergeRefs(isMeasuredByCaller ? ref : measureRef, __internalRootRef)}
      className={clsx(
        className,
        styles.grid,
        disableGutters && styles['no-gutters'],
        __responsiveClassName?.(breakpoint),
      )}
    >
      {flattenChildren(children).map(({ key, child }, index) => (
        <div
          key={key}
          className={clsx(
            styles['grid-column'],
            (['colspan', 'offset', 'pull', 'push'] as const).map((kind) => {
              // A child beyond the last entry gets no placing class. At xs, { default: 12, xs: 6 }
              // gives "colspan-6"; while the breakpoint is null, just plain numbers give a key.
              const name = getGridClassName(kind, gridDefinition[index]?.[kind], breakpoint);
              return name && styles[name];
            }),
          )}
        >
          <div className={styles['restore-pointer-events']}>{child}</div>
        </div>
      ))}
    </Tag>
  );
}
