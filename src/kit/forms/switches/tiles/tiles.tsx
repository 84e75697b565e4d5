/*
 * Lays out a radio group as tiles in a grid whose column count depends on the number of items and
 * the width of the container. The choice, the focus target and the ARIA attributes work as in the
 * radio group, whose hooks are used here, with a `Tile` in place of each plain button. `Tiles`
 * adds registration and analytics around `InternalTiles`, which measures its root element and
 * renders the grid.
 */
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useContainerBreakpoint } from '#src/kit/core/looks/breakpoints';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { COLUMN_LAYOUT_BREAKPOINTS, fitColumnCount } from '#src/kit/layout/column-layout/column-count';
import { type RadioGroupProps, useRadioGroupAttributes } from '../radio-group/radio-group';
import { useRadioGroupFocus } from '../radio-group/use-radio-group-focus';
import { Tile, type TilesItem } from './tile';
import styles from './tiles.module.css';

export interface TilesProps extends RadioGroupProps {
  items?: readonly TilesItem[];
  /** In a wide page; otherwise the number of items decides. */
  columns?: number;
}

export function Tiles(props: TilesProps) {
  // Registers the count as the caller gave it, so it is undefined where the number of items
  // decides.
  const registration = useComponentRegistration('Tiles', { props: { columns: props.columns } });
  return (
    <InternalTiles
      {...getExternalProps(props)}
      {...registration}
      {...analyticsMetadataAttributes({ component: { name: 'kelvraui.Tiles', label: { root: 'self' } } })}
    />
  );
}
setDisplayName(Tiles, 'Tiles');

export function InternalTiles({ __internalRootRef, ...props }: TilesProps & InternalRootProps) {
  const { items = [], value, readOnly = false, onChange } = props;
  // The default applies only if `columns` is undefined. Either way the number is a wish, which
  // `fitColumnCount` matches with the measured breakpoint.
  const { columns = getColumnCount(items.length) } = props;
  const ownName = usePrefixedId('kelvraui-tiles-');
  // With no matching value the first tile gets the ref, so the group can still take the focus.
  const [focusRef, focusIndex] = useRadioGroupFocus(props.ref, items, value);
  // The ref for measuring shares the root element with the ref from outside, so both have to be
  // merged there.
  const [breakpoint, breakpointRef] = useContainerBreakpoint(COLUMN_LAYOUT_BREAKPOINTS);
  return (
    <div
      {...pickRootProps(props)}
      {...useRadioGroupAttributes(props)}
      ref={useMergeRefs(breakpointRef, __internalRootRef)}
    >
      <div
        className={styles.columns}
        style={{ gridTemplateColumns: `repeat(${fitColumnCount(columns, breakpoint)}, minmax(0, 1fr))` }}
      >
        {items.map((item, index) => (
          <Tile
            key={item.value}
            ref={index === focusIndex ? focusRef : undefined}
            item={item}
            selected={item.value === value}
            name={props.name || ownName}
            readOnly={readOnly}
            onChange={onChange}
            position={index + 1}
          />
        ))}
      </div>
    </div>
  );
}

/**
 * None or one gives 1 column; 2, 4 and 8 give 2; any other count gives 3. Four tiles thus form two
 * full rows instead of 3 + 1, and eight form four full rows instead of 3 + 3 + 2, while five stand
 * as 3 + 2.
 */
function getColumnCount(itemCount: number): number {
  if (itemCount < 2) return 1;
  return [2, 4, 8].includes(itemCount) ? 2 : 3;
}
