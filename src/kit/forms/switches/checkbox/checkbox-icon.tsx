/*
 * Draws the box of a checkbox as a decorative SVG holding a check, a line or nothing. The state
 * comes in through props alone, the current look picks one of two geometries, and state classes
 * leave the rest to the style sheet. The drawing is hidden from assistive technology and can't
 * take the focus, so whoever shows it must convey the state in another way.
 */
import { clsx } from 'clsx';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { useKitStyles } from '#src/kit/core/registration/kit-build';
import { pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import sheet from './checkbox-icon.module.css';

interface CheckboxIconProps extends RootProps {
  checked?: boolean;
  /** Comes before `checked`. */
  indeterminate?: boolean;
  disabled?: boolean;
  readOnly?: boolean;
}

/**
 * Each box sits centred in its view box: 0.5 + 13 + 0.5 = 14 and 1 + 14 + 1 = 16. The third number
 * of `viewBox` is also read as the width of the SVG, so keep single spaces between the numbers.
 */
const geometry = {
  classic: {
    viewBox: '0 0 14 14',
    box: { x: 0.5, y: 0.5, rx: 1.5, width: 13, height: 13 },
    check: '2.5,7 6,10 11,3',
    line: '2.5,7 11.5,7',
  },
  refresh: {
    viewBox: '0 0 16 16',
    box: { x: 1, y: 1, rx: 2, width: 14, height: 14 },
    check: '3.5,8 7,11 12,4',
    line: '3.5,8 12.5,8',
  },
};

/** The drawing of a checkbox, also where the checkbox itself is another element. */
export function CheckboxIcon({
  checked = false,
  indeterminate = false,
  disabled = false,
  readOnly = false,
  ...props
}: CheckboxIconProps) {
  const styles = useKitStyles(sheet);
  const { viewBox, box, check, line } = geometry[isVisualRefresh() ? 'refresh' : 'classic'];
  // Taken apart so that a class from outside is joined with the state classes instead of being
  // replaced by them.
  const { className, ...rootProps } = pickRootProps(props);
  return (
    <svg
      {...rootProps}
      className={clsx(
        className,
        styles.root,
        (checked || indeterminate) && styles.marked,
        readOnly && styles.readonly,
        disabled && styles.disabled,
      )}
      viewBox={viewBox}
      width={viewBox.split(' ')[2]}
      aria-hidden="true"
      focusable="false"
    >
      <rect className={styles.box} {...box} />
      {(checked || indeterminate) && (
        <polyline className={styles.line} points={indeterminate ? line : check} />
      )}
    </svg>
  );
}
