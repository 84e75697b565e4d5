/*
 * Shows a collection as cards inside a container, with the tools in its header and the cards, a
 * loading status or an empty message below. Cards registers the component and sets up the
 * contexts; CardsBody measures the container, works out the number of columns and drives the
 * selection. Scrolling reads the refs of the root and the header area to keep a focused card clear
 * of a sticky header. The heading hands its id back through a context, and that id can then name
 * the list.
 */
import { clsx } from 'clsx';
import { type ReactNode, type Ref, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { HeadingIdContext } from '#src/kit/core/contexts/heading';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { LinkDefaultVariantContext } from '#src/kit/core/contexts/link-variant';
import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';
import { AnalyticsFunnelSubStep } from '#src/kit/core/funnel/analytics-funnel-sub-step';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalContainerAsSubstep } from '#src/kit/display/panels/container/container';
import { InternalStatusIndicator } from '#src/kit/display/status/status-indicator/status-indicator';
import type { CollectionHandle } from '../collection-functions/collection-state';
import { type SelectionAriaLabels, type SelectionProps, useSelection } from '../selection/use-selection';
import { stickyHeaderScrollActions } from '../sticky-header-scroll-actions';
import { ToolsHeader, type ToolsSlots } from '../tools-header/tools-header';
import styles from './cards.module.css';
import { type CardDefinition, CardsList } from './cards-list';
import { type CardsPerRowBreakpoint, getCardsPerRow } from './cards-per-row';

export interface CardsProps<Item> extends RootProps, ToolsSlots, SelectionProps<Item> {
  ref?: Ref<CollectionHandle>;
  /** Those of the current page. */
  items?: readonly Item[];
  cardDefinition: CardDefinition<Item>;
  /**
   * Replaces the built-in breakpoints; if absent or empty, those apply.
   */
  cardsPerRow?: readonly CardsPerRowBreakpoint[];
  /** The ids of the sections to show. */
  visibleSections?: readonly string[];
  empty?: ReactNode;
  loading?: boolean;
  loadingText?: string;
  /** A click anywhere on a card selects it. */
  entireCardClickable?: boolean;
  /**
   * Without effect on a mobile viewport.
   */
  stickyHeader?: boolean;
  stickyHeaderVerticalOffset?: number;
  variant?: 'container' | 'full-page';
  ariaLabels?: Omit<SelectionAriaLabels<Item>, 'allItemsSelectionLabel'> & { cardsLabel?: string };
  /** Of the whole collection, as is the place of the first item, counted from 1. */
  totalItemsCount?: number;
  /**
   * 1 if absent; 0 turns the announcement off.
   */
  firstIndex?: number;
  /** What is announced when other items are shown. */
  renderAriaLive?(range: { firstIndex: number; lastIndex: number; totalItemsCount?: number }): string;
}

/** Shows items as cards. `useCollection` gives it the props that filter, page and select them. */
export function Cards<Item>({ variant = 'container', ...props }: CardsProps<Item>) {
  const { entireCardClickable, selectionType, stickyHeader } = props;
  const registration = useComponentRegistration('Cards', {
    props: { entireCardClickable, selectionType, stickyHeader, variant },
  });
  return (
    <AnalyticsFunnelSubStep>
      <LinkDefaultVariantContext value={primaryLinks}>
        <CardsBody {...props} {...registration} variant={variant} />
      </LinkDefaultVariantContext>
    </AnalyticsFunnelSubStep>
  );
}
setDisplayName(Cards, 'Cards');

/**
 * Kept outside the component so that the context gets the same object on every render; a new one
 * would make its consumers render again.
 */
const primaryLinks = { defaultVariant: 'primary' } as const;

function CardsBody<Item>(props: CardsProps<Item> & InternalRootProps) {
  const { items = [], cardsPerRow = [], ariaLabels, loading, firstIndex = 1, totalItemsCount } = props;
  const { header, filter, pagination, preferences } = props;
  const hasHeader = Boolean(header || filter || pagination || preferences);
  // The full-page look needs the visual refresh too; otherwise the container gets the 'cards'
  // variant.
  const isFullPage = props.variant === 'full-page' && isVisualRefresh();
  const isMobile = useMobileViewport();
  const isSticky = Boolean(props.stickyHeader) && !isMobile;

  const root = useRef<HTMLElement>(null);
  const headerArea = useRef<HTMLElement>(null);
  // The breakpoints are compared by content, because an inline array, like the default [] above,
  // is a new object on each render.
  const [columns, measureRef] = useContainerMeasure(
    ({ contentBoxWidth }) => getCardsPerRow(contentBoxWidth, cardsPerRow),
    [JSON.stringify(cardsPerRow)],
  );
  const rootRef = useMergeRefs(root, measureRef, props.__internalRootRef);
  // Reads the refs when called, not while rendering, when they may still be empty. A header that
  // doesn't stick is left out, since it covers no card.
  const getScrollActions = () =>
    stickyHeaderScrollActions(root.current, isSticky ? headerArea.current : null);
  // There is no dependency list, so the handle is renewed with each render and goes by the current
  // isSticky.
  useImperativeHandle(props.ref, () => ({ scrollToTop: () => getScrollActions().scrollToTop() }));

  // Undefined until a heading has reported its id, which renders the body again; the memoised
  // receiver stays the same object through that.
  const [headingId, setHeadingId] = useState<string>();
  const headingIdReceiver = useMemo(() => ({ assignId: setHeadingId }), []);
  const i18n = useKitI18n('cards');
  const selectionGroupLabel = i18n('ariaLabels.selectionGroupLabel', ariaLabels?.selectionGroupLabel);
  // Called without a selectionType as well, since a hook must run on every render; renderContent
  // then withholds the result from the list.
  const selection = useSelection({ ...props, items, ariaLabels: { ...ariaLabels, selectionGroupLabel } });

  function renderContent() {
    // Loading wins over both the empty message and items that are still there.
    if (loading) {
      return (
        <div className={styles.status}>
          <InternalStatusIndicator type="loading">
            <LiveAnnouncer visible>{props.loadingText}</LiveAnnouncer>
          </InternalStatusIndicator>
        </div>
      );
    }
    // If no empty message is given, a collection without items is drawn as an empty list.
    if (props.empty && items.length === 0) return <div className={styles.status}>{props.empty}</div>;
    // While columns has no value, one column is drawn. The heading names the list only if there is
    // a header and no cardsLabel.
    return (
      <CardsList
        items={items}
        cardDefinition={props.cardDefinition}
        columns={columns ?? 1}
        visibleSections={props.visibleSections}
        trackBy={props.trackBy}
        selection={props.selectionType && selection}
        entireCardClickable={props.entireCardClickable}
        ariaLabel={ariaLabels?.cardsLabel}
        ariaLabelledby={header && !ariaLabels?.cardsLabel ? headingId : undefined}
        onCardFocus={(card) => getScrollActions().scrollToItem(card)}
      />
    );
  }

  // In the announcement, a firstIndex of 7 with 6 items gives a lastIndex of 12. The footer's
  // pagination goes by props.variant, not by isFullPage, so on mobile it shows without the visual
  // refresh too.
  return (
    <InternalContainerAsSubstep
      {...pickRootProps(props)}
      variant={isFullPage ? 'full-page' : 'cards'}
      disableContentPaddings
      disableHeaderPaddings={isFullPage}
      __fullPage={isFullPage}
      __disableFooterDivider
      __stickyHeader={isSticky}
      __stickyOffset={props.stickyHeaderVerticalOffset}
      __headerRef={headerArea}
      __internalRootRef={rootRef}
      header={
        hasHeader && (
          <HeadingIdContext value={headingIdReceiver}>
            <ToolsHeader {...{ header, filter, pagination, preferences }} />
          </HeadingIdContext>
        )
      }
      footer={
        isMobile &&
        props.variant === 'full-page' &&
        pagination && <div className={styles['footer-pagination']}>{pagination}</div>
      }
    >
      {props.renderAriaLive && firstIndex ? (
        <LiveAnnouncer>
          {props.renderAriaLive({ firstIndex, lastIndex: firstIndex + items.length - 1, totalItemsCount })}
        </LiveAnnouncer>
      ) : null}
      <div className={clsx(hasHeader && styles['below-header'])}>{renderContent()}</div>
    </InternalContainerAsSubstep>
  );
}
