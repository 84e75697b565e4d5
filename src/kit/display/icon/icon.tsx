/*
 * Draws an icon from the caller's svg, else from an image address, else from a named drawing. Icon
 * fills in the defaults and registers the component; InternalIcon does the drawing and works
 * without registration. For "inherit" the line around the icon is measured after the layout and
 * kept in state, and the render that follows takes height, size and drawing from it.
 */
import { clsx } from 'clsx';
import { type ReactNode, type RefObject, useContext, useLayoutEffect, useRef, useState } from 'react';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { devWarnOnce } from '#src/kit/core/registration/dev-warnings';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { BUILT_IN_ICONS, smallGenAiIcon } from './built-in-icons';
import sheet from './icon.module.css';
import type { IconName } from './icon-drawings';

export type { IconName };
export type IconSize = 'small' | 'normal' | 'medium' | 'big' | 'large';
export type IconVariant =
  'normal' | 'disabled' | 'inverted' | 'subtle' | 'warning' | 'error' | 'success' | 'link';

export interface IconProps extends RootProps {
  name?: IconName;
  /** "inherit" fits the icon into the line that it stands in. */
  size?: IconSize | 'inherit';
  variant?: IconVariant;
  /** The address of an image to show in place of a named icon. */
  url?: string;
  /**
   * Empty unless given, which marks the image as decoration for screen readers.
   */
  alt?: string;
  /** A drawing of the caller's own, which comes before the image and the named icon. */
  svg?: ReactNode;
  badge?: boolean;
}

export function Icon({ size = 'normal', variant = 'normal', ...props }: IconProps) {
  const registration = useComponentRegistration('Icon', { props: { name: props.name, size, variant } });
  return <InternalIcon size={size} variant={variant} {...props} {...registration} />;
}
setDisplayName(Icon, 'Icon');

export function InternalIcon({
  name,
  size = 'normal',
  variant = 'normal',
  url,
  alt = '',
  svg,
  badge = false,
  __internalRootRef,
  ...props
}: IconProps & InternalRootProps) {
  const styles = useKitStyles(sheet);
  // Icons that come with the build replace the whole table, so a name they lack draws nothing.
  const { icons = BUILT_IN_ICONS } = useContext(KitBuildContext);
  const root = useRef<HTMLSpanElement>(null);
  // The measuring below and the caller's root ref need the same element.
  const rootRef = useMergeRefs(root, __internalRootRef);
  const fitsLine = size === 'inherit';
  const lineHeight = useLineHeight(root, fitsLine);
  const drawnSize = fitsLine ? getSizeForLine(lineHeight) : size;
  const { className, ...rootProps } = pickRootProps(props);

  if (svg && url) {
    devWarnOnce(
      'Icon',
      'You have specified both `url` and `svg`. `svg` will take precedence and `url` will be ignored.',
    );
  }

  return (
    <span
      {...rootProps}
      ref={rootRef}
      className={clsx(
        className,
        styles.icon,
        fitsLine && styles['icon-flex-height'],
        badge && styles.badge,
        !fitsLine && styles[`size-${size}-mapped-height`],
        styles[`size-${drawnSize}`],
        styles[`variant-${variant}`],
        styles[`name-${name}`],
      )}
      style={fitsLine && lineHeight ? { height: lineHeight } : undefined}
    >
      {svg ? (
        <span aria-hidden="true">{svg}</span>
      ) : (
        <span>{url ? <img src={url} alt={alt} /> : getDrawing(icons, name, drawnSize)}</span>
      )}
    </span>
  );
}

/** The height in pixels of the line around the element; not a number before it is known, or for "normal". */
function useLineHeight(element: RefObject<HTMLElement | null>, isNeeded: boolean): number {
  // Zero would not do as a start: it counts as a small line, while NaN leads to the normal size.
  const [lineHeight, setLineHeight] = useState(Number.NaN);
  // After every render, as nothing tells when the text around the element changes its size.
  useLayoutEffect(() => {
    if (isNeeded && element.current) {
      // Setting state after every render does not loop, because React stops when the value is the
      // same, and it takes NaN as equal to NaN. The fraction is cut off, so 20.8px becomes 20.
      setLineHeight(Number.parseInt(getComputedStyle(element.current).lineHeight, 10));
    }
  });
  return lineHeight;
}

/**
 * The first step reached from the top wins: 36 is big, 35 medium, 20 normal. NaN fails all the
 * comparisons and ends as normal.
 */
function getSizeForLine(lineHeight: number): IconSize {
  if (lineHeight >= 50) return 'large';
  if (lineHeight >= 36) return 'big';
  if (lineHeight >= 24) return 'medium';
  if (lineHeight <= 16) return 'small';
  return 'normal';
}

function getDrawing(
  icons: Readonly<Record<string, ReactNode>>,
  name: IconName | undefined,
  size: IconSize,
): ReactNode {
  if (!name || !Object.hasOwn(icons, name)) return null;
  // The size is the drawn one, so "inherit" in a line of 16 pixels takes the small sparkle too.
  return name === 'gen-ai' && size === 'small' ? smallGenAiIcon : icons[name];
}
