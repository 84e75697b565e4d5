/*
 * Draws a row of page buttons between two arrows and reports which page is asked for. `Pagination`
 * adds registration and analytics attributes and leaves the drawing to `InternalPagination`. The
 * current page belongs to the owner: a press emits events, and the row moves when a new
 * `currentPageIndex` comes in.
 */
import { clsx } from 'clsx';
import { type ComponentProps, useContext, useLayoutEffect, useRef } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { getFocusHolder } from '#src/kit/core/focus/focus-holder';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalIcon } from '#src/kit/display/icon/icon';
import { TableComponentsContext } from '../table-components-context';
import styles from './pagination.module.css';
import { getPaginationWindow } from './pagination-window';

type PageRequestHandler = ComponentEventHandler<{
  /**
   * False when the step leads beyond the known pages, which can happen with an open end; the owner
   * may then have to load more.
   */
  requestedPageAvailable: boolean;
  requestedPageIndex: number;
}>;

export interface PaginationProps extends RootProps {
  /** Counted from 1. */
  currentPageIndex: number;
  /**
   * Left undefined, it counts as 0: page 1 is still shown, and without an open end the next arrow
   * is disabled.
   */
  pagesCount: number | undefined;
  /** More pages may follow the known ones. */
  openEnd?: boolean;
  disabled?: boolean;
  ariaLabels?: {
    paginationLabel?: string;
    previousPageLabel?: string;
    nextPageLabel?: string;
    pageLabel?(pageNumber: number): string;
  };
  /**
   * Fires for page buttons and arrows alike; the two handlers below fire for their arrow, after
   * this one.
   */
  onChange?: ComponentEventHandler<{ currentPageIndex: number }>;
  onPreviousPageClick?: PageRequestHandler;
  onNextPageClick?: PageRequestHandler;
}

export function Pagination(props: PaginationProps) {
  const { openEnd, pagesCount, currentPageIndex } = props;
  const registration = useComponentRegistration('Pagination', { props: { openEnd } });
  const properties = {
    openEnd: `${Boolean(openEnd)}`,
    pagesCount: `${pagesCount ?? ''}`,
    currentPageIndex: `${currentPageIndex}`,
  };
  return (
    <InternalPagination
      {...props}
      {...registration}
      {...analyticsMetadataAttributes({
        component: { name: 'kelvraui.Pagination', label: { root: 'self' }, properties },
      })}
    />
  );
}
setDisplayName(Pagination, 'Pagination');

/**
 * Works without registration or analytics of the component as a whole, both of which the caller
 * passes in as props if it wants them.
 */
export function InternalPagination({
  currentPageIndex: current,
  pagesCount = 0,
  openEnd = false,
  disabled = false,
  ariaLabels = {},
  onChange,
  onPreviousPageClick,
  onNextPageClick,
  __internalRootRef,
  ...props
}: PaginationProps & InternalRootProps) {
  // The pagination writes its position into the object shared by the table around it. That is a
  // plain assignment during render and makes nothing render again.
  const table = useContext(TableComponentsContext);
  if (table) table.pagination = { currentPageIndex: current, totalPageCount: pagesCount };

  const i18n = useKitI18n('pagination');
  // Without a label from the owner or the kit's texts, the number itself is the label: page 3 is
  // called "3".
  const pageLabel =
    i18n(
      'ariaLabels.pageLabel',
      ariaLabels.pageLabel,
      (format) => (pageNumber: number) => format({ pageNumber }),
    ) ?? String;
  // `left` and `right` bound the pages between the first and the last. `right` may be smaller than
  // `left`: page 1 of 0 gives 2 and -1, and the negative length makes an empty array below.
  const { left, right, leftDots, rightDots } = getPaginationWindow(current, pagesCount, openEnd);

  const list = useRef<HTMLUListElement>(null);
  // Without a dependency list this runs after every render, as any of them may disable the focused
  // arrow. As a layout effect it moves the focus before the browser paints.
  useLayoutEffect(() => {
    const focused = getFocusHolder();
    // The arrow that has led to the last page is disabled there, and would drop the focus.
    if (focused?.matches(':disabled') && list.current?.contains(focused))
      list.current.querySelector<HTMLElement>('[aria-current="true"]')?.focus();
  });
  const iconVariant = disabled ? 'disabled' : 'normal';

  // A step back counts as available even beyond the known pages: from page 5 with 3 known ones,
  // page 4 passes by `page < current`. A step from 2 to 3 with 2 known pages doesn't.
  function stepTo(page: number, onStep: PageRequestHandler | undefined) {
    emitEvent(onChange, { currentPageIndex: page });
    emitEvent(onStep, {
      requestedPageAvailable: page < current || page <= pagesCount,
      requestedPageIndex: page,
    });
  }
  // The number is also the React key, so it must occur once in the list. The window starts at 2 or
  // later, and the last page is added on its own if there is more than one. The effect above finds
  // the current page by `aria-current`.
  const pageButton = (page: number) => (
    <PageButton
      key={page}
      position={`${page}`}
      aria-label={pageLabel(page)}
      aria-current={page === current}
      disabled={disabled}
      onPress={() => emitEvent(onChange, { currentPageIndex: page })}
    >
      {page}
    </PageButton>
  );
  const dots = (side: string) => (
    <li key={side} className={styles.dots}>
      ...
    </li>
  );

  return (
    <ul
      {...pickRootProps(props)}
      ref={useMergeRefs(list, __internalRootRef)}
      className={clsx(props.className, styles.root)}
      aria-label={ariaLabels.paginationLabel}
    >
      <PageButton
        position="prev"
        aria-label={i18n('ariaLabels.previousPageLabel', ariaLabels.previousPageLabel) ?? ''}
        disabled={disabled || current === 1}
        onPress={() => stepTo(current - 1, onPreviousPageClick)}
      >
        <InternalIcon name="angle-left" variant={iconVariant} />
      </PageButton>
      {/* One list, so that a page's button keeps the focus when the window moves. */}
      {[
        pageButton(1),
        leftDots && dots('left'),
        ...Array.from({ length: right - left + 1 }, (_, index) => pageButton(left + index)),
        rightDots && dots('right'),
        !openEnd && pagesCount > 1 && pageButton(pagesCount),
      ]}
      <PageButton
        position="next"
        aria-label={i18n('ariaLabels.nextPageLabel', ariaLabels.nextPageLabel) ?? ''}
        disabled={disabled || (!openEnd && current >= pagesCount)}
        onPress={() => stepTo(current + 1, onNextPageClick)}
      >
        <InternalIcon name="angle-right" variant={iconVariant} />
      </PageButton>
    </ul>
  );
}

interface PageButtonProps extends ComponentProps<'button'> {
  position: string;
  onPress(): void;
}

/**
 * `position` is used for analytics alone, and a disabled button carries no such attributes. Type,
 * class and click handler come after the spread, so props can't replace them.
 */
function PageButton({ position, onPress, ...props }: PageButtonProps) {
  return (
    <li>
      <button
        {...props}
        {...(!props.disabled &&
          analyticsMetadataAttributes({ action: 'click', detail: { label: { root: 'self' }, position } }))}
        type="button"
        className={styles.page}
        onClick={(event) => {
          event.preventDefault();
          onPress();
        }}
      />
    </li>
  );
}
