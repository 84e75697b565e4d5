import {
  COLUMN_LAYOUT_BREAKPOINTS,
  fitColumnCount,
} from '../../../display/layout/column-layout/column-count';
import { usePrefixedId } from '../../../foundation/hooks/ids';
import { useMergeRefs } from '../../../foundation/hooks/refs';
import { useContainerBreakpoint } from '../../../foundation/looks/breakpoints';
import { analyticsMetadataAttributes } from '../../../foundation/registration/analytics-metadata';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  setDisplayName,
} from '../../../foundation/registration/root-props';
import { useComponentRegistration } from '../../../foundation/registration/use-component-registration';
import { type RadioGroupProps, useRadioGroupAttributes } from '../radio-group/radio-group';
import { useRadioGroupFocus } from '../radio-group/radio-group-focus';
import { Tile, type TilesItem } from './tile';
import styles from './tiles.module.css';

export interface TilesProps extends RadioGroupProps {
  items?: readonly TilesItem[];
  /** In a wide page; otherwise the number of items decides. */
  columns?: number;
}

export function Tiles(props: TilesProps) {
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
  const { columns = getColumnCount(items.length) } = props;
  const ownName = usePrefixedId('kelvraui-tiles-');
  const [focusRef, focusIndex] = useRadioGroupFocus(props.ref, items, value);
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

function getColumnCount(itemCount: number): number {
  if (itemCount < 2) return 1;
  return [2, 4, 8].includes(itemCount) ? 2 : 3;
}
