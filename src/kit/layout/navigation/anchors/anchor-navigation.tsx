import { clsx } from 'clsx';
import { useEffect } from 'react';
import {
  type ComponentEventHandler,
  emitCancelableEvent,
  emitEvent,
} from '#src/kit/core/events/component-event';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { Anchor } from './anchor';
import styles from './anchor-navigation.module.css';
import { AnchorNavigationItem } from './anchor-navigation-item';
import { useScrollSpy } from './use-scroll-spy';

export interface AnchorNavigationProps extends RootProps {
  anchors: readonly Anchor[];
  ariaLabelledby?: string;
  /** Marks an entry. Without it, the section that is being read is found by the page's scroll position. */
  activeHref?: string;
  /** How much (px) of the window's top is covered, as by a sticky header. */
  scrollSpyOffset?: number;
  /** Called when an entry is followed in this page; prevent it to keep the page where it is. */
  onFollow?: ComponentEventHandler<Anchor>;
  onActiveHrefChange?: ComponentEventHandler<Anchor | undefined>;
}

/** The contents of a long page, of which it marks the section that is being read. */
export function AnchorNavigation({ scrollSpyOffset = 0, ...props }: AnchorNavigationProps) {
  const registration = useComponentRegistration('AnchorNavigation');
  return <InternalAnchorNavigation scrollSpyOffset={scrollSpyOffset} {...props} {...registration} />;
}
setDisplayName(AnchorNavigation, 'AnchorNavigation');

function InternalAnchorNavigation({
  anchors,
  ariaLabelledby,
  activeHref: givenHref,
  scrollSpyOffset = 0,
  onFollow,
  onActiveHrefChange,
  __internalRootRef,
  ...props
}: AnchorNavigationProps & InternalRootProps) {
  const activeHref = useScrollSpy(anchors, scrollSpyOffset, givenHref);
  const activeAnchor = anchors.find(({ href }) => href === activeHref);
  // The anchors may come later than the address.
  const isListed = activeAnchor !== undefined;
  const reportActive = useEventCallback(() => emitEvent(onActiveHrefChange, activeAnchor));
  useEffect(() => {
    if (activeHref) reportActive();
  }, [activeHref, isListed, reportActive]);
  const { className, ...rootProps } = pickRootProps(props);
  return (
    <nav
      {...rootProps}
      ref={__internalRootRef}
      className={clsx(className, styles.root)}
      aria-labelledby={ariaLabelledby}
    >
      <ol className={styles.list}>
        {anchors.map((anchor, index) => (
          <AnchorNavigationItem
            key={anchor.href}
            anchor={anchor}
            index={index}
            isActive={anchor.href === activeHref}
            onFollow={(event) => emitCancelableEvent(onFollow, anchor, event)}
          />
        ))}
      </ol>
    </nav>
  );
}
