/*
 * Turns style props into class names on a single element. The variant decides both the element and
 * one of the classes, unless another element is asked for. Margin and padding go through a helper
 * that yields a class key for each size given, while the other style props give one key each.
 * Other props pass through pickRootProps before they reach the element.
 */
import { clsx } from 'clsx';
import type { ElementType, ReactNode } from 'react';
import { type InternalRootProps, pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import styles from './box.module.css';

type SpacingSize = 'n' | 'xxxs' | 'xxs' | 'xs' | 's' | 'm' | 'l' | 'xl' | 'xxl' | 'xxxl';
/**
 * The order here only sets the order of the class names. Which wins, a side or its pair, is
 * decided by the style sheet.
 */
const spacingSides = ['top', 'right', 'bottom', 'left', 'horizontal', 'vertical'] as const;
type BoxSpacing = SpacingSize | Partial<Record<(typeof spacingSides)[number], SpacingSize>>;

type BoxVariant =
  | 'div'
  | 'span'
  | 'p'
  | 'b'
  | 'strong'
  | 'code'
  | 'pre'
  | 'samp'
  | 'h1'
  | 'h2'
  | 'h3'
  | 'h4'
  | 'h5'
  | 'small'
  | 'a'
  | 'kelvraui-key-label'
  | 'kelvraui-gen-ai-label'
  | 'kelvraui-value-large';

export interface BoxProps extends RootProps {
  /** The element and the style of its text. */
  variant?: BoxVariant;
  /** Another element in the variant's style. */
  tagOverride?: ElementType;
  margin?: BoxSpacing;
  padding?: BoxSpacing;
  display?: 'block' | 'inline' | 'inline-block' | 'none';
  /** "left" is where a line of text starts, also below. */
  float?: 'left' | 'right';
  textAlign?: 'left' | 'right' | 'center';
  fontSize?:
    | 'body-s'
    | 'body-m'
    | 'heading-xs'
    | 'heading-s'
    | 'heading-m'
    | 'heading-l'
    | 'heading-xl'
    | 'display-l';
  fontWeight?: 'light' | 'normal' | 'bold' | 'heavy';
  color?:
    | 'inherit'
    | 'inverted'
    | 'text-label'
    | 'text-body-secondary'
    | 'text-status-error'
    | 'text-status-success'
    | 'text-status-info'
    | 'text-status-inactive'
    | 'text-status-warning';
  children?: ReactNode;
}

/** One element whose text and spacing follow the kit's scales. */
export function InternalBox({
  variant = 'div',
  tagOverride,
  margin = {},
  padding = {},
  display,
  float,
  textAlign,
  fontSize,
  fontWeight,
  color,
  children,
  __internalRootRef,
  ...props
}: BoxProps & InternalRootProps) {
  const Tag = resolveBoxTag(variant, tagOverride);
  // className is taken out so that it joins the box's own classes instead of being replaced by
  // them.
  const { className, ...rootProps } = pickRootProps(props);
  // An unset display, float or textAlign looks up a key such as d-undefined; clsx drops the
  // undefined that a missing class gives. Colour, font size and weight fall back to a default key
  // instead.
  return (
    <Tag
      {...rootProps}
      ref={__internalRootRef}
      className={clsx(
        className,
        styles.root,
        styles.box,
        styles[`${variant.replace(/^kelvraui-/, '')}-variant`],
        spacingClassKeys(margin).map((key) => styles[`m-${key}`]),
        spacingClassKeys(padding).map((key) => styles[`p-${key}`]),
        styles[`d-${display}`],
        styles[`f-${float}`],
        styles[`color-${color ?? 'default'}`],
        styles[`font-size-${fontSize ?? 'default'}`],
        styles[`font-weight-${fontWeight ?? 'default'}`],
        styles[`t-${textAlign}`],
      )}
    >
      {children}
    </Tag>
  );
}

function resolveBoxTag(variant: BoxVariant, tagOverride: ElementType | undefined): ElementType {
  if (tagOverride) return tagOverride;
  if (variant === 'kelvraui-value-large') return 'span';
  if (variant === 'kelvraui-key-label' || variant === 'kelvraui-gen-ai-label') return 'div';
  // The variants left here are names of HTML elements, so h2 renders an h2.
  return variant;
}

/**
 * A single size m gives the key m, hence the class m-m for a margin. Top l with horizontal s gives
 * top-l and horizontal-s, and an empty object gives no class.
 */
function spacingClassKeys(spacing: BoxSpacing): string[] {
  if (typeof spacing === 'string') return [spacing];
  // The size n is a non-empty string, so it passes the filter and can still undo a pair or a
  // variant.
  return spacingSides.filter((side) => spacing[side]).map((side) => `${side}-${spacing[side]}`);
}
