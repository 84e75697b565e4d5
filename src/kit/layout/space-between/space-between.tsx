/*
 * Stacks children with a gap chosen by class name. The public component settles the direction and
 * registers itself, then hands over to the internal one, which flattens the children and puts a
 * keyed wrapper around each.
 */
import { clsx } from 'clsx';
import type { ReactNode, Ref } from 'react';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useKitStyles } from '#src/kit/core/registration/kit-build';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { flattenChildren } from './flatten-children';
import sheet from './space-between.module.css';

export interface SpaceBetweenProps extends RootProps {
  direction?: 'vertical' | 'horizontal';
  size?: 'xxxs' | 'xxs' | 'xs' | 's' | 'm' | 'l' | 'xl' | 'xxl';
  alignItems?: 'center' | 'start' | 'end';
  children?: ReactNode;
}

export function SpaceBetween({ direction = 'vertical', ...props }: SpaceBetweenProps) {
  const { alignItems, size } = props;
  // The direction is reported with its default filled in, while an omitted size or alignment is
  // reported as undefined.
  const registration = useComponentRegistration('SpaceBetween', { props: { alignItems, direction, size } });
  // Registration comes last, so its values win over props of the same name.
  return <InternalSpaceBetween direction={direction} {...props} {...registration} />;
}
setDisplayName(SpaceBetween, 'SpaceBetween');

interface InternalSpaceBetweenProps extends SpaceBetweenProps, InternalRootProps {
  ref?: Ref<HTMLElement>;
}

/** Lays its children out in a column or a row, with the same gap between all of them. */
export function InternalSpaceBetween({
  ref,
  direction = 'vertical',
  size,
  alignItems,
  children,
  __internalRootRef,
  ...props
}: InternalSpaceBetweenProps) {
  const styles = useKitStyles(sheet);
  const { className, ...rootProps } = pickRootProps(props);
  // An element's wrapper takes its key from the element itself, so React keeps an input and its
  // focus when a neighbour is added. A class lookup that finds nothing is dropped by clsx.
  return (
    <div
      {...rootProps}
      ref={useMergeRefs(ref, __internalRootRef)}
      className={clsx(
        className,
        styles.root,
        styles[direction],
        styles[`${direction}-${size}`],
        styles[`align-${alignItems}`],
      )}
    >
      {flattenChildren(children).map(({ key, child }) => (
        <div key={key} className={styles.child}>
          {child}
        </div>
      ))}
    </div>
  );
}
