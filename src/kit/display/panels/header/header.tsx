/*
 * Draws a heading with an optional counter, info, actions and description. The public component
 * sets the default variant and registers itself, and the internal one renders, also for other
 * panels such as the expandable section. The variant fixes the element and the size separately,
 * and the surrounding container's sticky state can change the size. One generated id on the
 * heading's text serves the region outside, through HeadingIdContext, and the info inside, through
 * InfoLinkLabelContext.
 */
import { clsx } from 'clsx';
import { type ElementType, type ReactNode, useContext, useEffect } from 'react';
import { HeadingIdContext, InfoLinkLabelContext } from '#src/kit/core/contexts/heading';
import { funnelKeyAttribute } from '#src/kit/core/funnel/funnel-selectors';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { analyticsLabelAttribute } from '#src/kit/core/registration/analytics-metadata';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { ContainerStickyStateContext, useIsInContainer } from '../container/container-context';
import styles from './header.module.css';

type HeadingSize = 'h1' | 'h2' | 'h3';
/** The heading's level and size. The sticky one is an "h1" that may be drawn smaller in a container. */
type HeaderVariant = HeadingSize | 'kelvraui-h1-sticky';

export interface HeaderProps extends RootProps {
  variant?: HeaderVariant;
  /** Another element for the heading, in the variant's size. */
  headingTagOverride?: ElementType;
  children?: ReactNode;
  /** Shown after the heading, such as the number of items. */
  counter?: string | number;
  description?: ReactNode;
  /** Usually a link to help. */
  info?: ReactNode;
  actions?: ReactNode;
}

export function Header({ variant = 'h2', ...props }: HeaderProps) {
  const { headingTagOverride } = props;
  // Registers the variant with its default filled in, so that a header without one counts as "h2".
  const registration = useComponentRegistration('Header', { props: { headingTagOverride, variant } });
  return <InternalHeader variant={variant} {...props} {...registration} />;
}
setDisplayName(Header, 'Header');

interface InternalHeaderProps extends HeaderProps, InternalRootProps {
  variant: HeaderVariant;
  /** Keeps the actions on the heading's line. */
  __disableActionsWrapping?: boolean;
}

export function InternalHeader({
  variant,
  headingTagOverride,
  children,
  counter,
  description,
  info,
  actions,
  __internalRootRef,
  __disableActionsWrapping = false,
  ...props
}: InternalHeaderProps) {
  // An override changes the element only: "h1" with an override of "h3" gives a third-level
  // heading in the size of the first. The sticky variant is no element name and has to be mapped.
  const Heading = headingTagOverride ?? (variant === 'kelvraui-h1-sticky' ? 'h1' : variant);
  const size = useHeadingSize(variant);
  // Set on the text alone, so that labels made from it leave out the counter.
  const headingId = usePrefixedId('heading');
  const { assignId } = useContext(HeadingIdContext);
  // Without a dependency list this runs after every render, so a provider that has changed learns
  // the id too. Nothing happens where the context has no assignId.
  useEffect(() => assignId?.(headingId));
  // Only a heading within a container is marked as the name of a funnel substep.
  const isInContainer = useIsInContainer();
  const { className, ...rootProps } = pickRootProps(props);

  return (
    <div
      {...rootProps}
      ref={__internalRootRef}
      className={clsx(className, styles.root, styles[`size-${size}`])}
    >
      <div className={clsx(styles.main, __disableActionsWrapping && styles['no-wrap'])}>
        <div className={styles.title}>
          <Heading className={styles.heading} {...analyticsLabelAttribute(`.${styles['heading-text']}`)}>
            <span
              id={headingId}
              className={styles['heading-text']}
              {...(isInContainer && funnelKeyAttribute('substep-name'))}
            >
              {children}
            </span>
            {counter !== undefined && <span className={styles.counter}> {counter}</span>}
          </Heading>
          {info && (
            <InfoLinkLabelContext value={headingId}>
              <span> &nbsp;</span>
              <span className={styles.info}>{info}</span>
            </InfoLinkLabelContext>
          )}
        </div>
        {actions && <div className={styles.actions}>{actions}</div>}
      </div>
      <HeaderDescription variantOverride={size}>{description}</HeaderDescription>
    </div>
  );
}

interface HeaderDescriptionProps {
  variantOverride: HeadingSize;
  children?: ReactNode;
}

export function HeaderDescription({ variantOverride, children }: HeaderDescriptionProps) {
  // Empty content gives no paragraph at all, so callers can pass a missing description without
  // checking it.
  if (!children) return null;
  return (
    <p className={clsx(styles.description, styles[`description-size-${variantOverride}`])}>{children}</p>
  );
}

/**
 * Resolves the sticky variant to a real size and returns the others unchanged. Both hooks come
 * before the early return, as React needs the same hooks in the same order on each render.
 */
function useHeadingSize(variant: HeaderVariant): HeadingSize {
  const { isStuck } = useContext(ContainerStickyStateContext);
  const isMobile = useMobileViewport();
  if (variant !== 'kelvraui-h1-sticky') return variant;
  // In visual refresh a stuck header shrinks to "h2" on a wide viewport but stays "h1" on a mobile
  // one. Without visual refresh the size is "h2" in either case.
  return isVisualRefresh() && (isMobile || !isStuck) ? 'h1' : 'h2';
}
