/*
 * Measures a popover's frame, arrow and content together with its trigger, has a side and a
 * rectangle calculated from them, and turns the result into state for the caller to render. A full
 * update also stores a small function in a ref. That function reads the trigger's present place
 * again and adds the offset found by the full update, so scrolling needs no new choice of side. A
 * full update has to succeed first; until then the stored function does nothing and the style is
 * empty.
 */
import { type RefObject, useCallback, useRef, useState } from 'react';
import { getViewportOverflow, getViewportRect } from '../dom/clipping';
import { getLogicalRect, type LogicalRect } from '../dom/logical-geometry';
import { containsNode, findAncestor } from '../dom/nodes';
import { getContainingBlock } from './containing-block';
import {
  calculatePopoverPosition,
  getArrowInset,
  type InternalPosition,
  isAboveOrBelow,
  offsetRelativeTo,
  type PopoverPosition,
} from './placement';

type ElementRef = RefObject<HTMLElement | null>;

interface PopoverPlacementOptions {
  /** The frame that is placed, with the arrow and the body in it. */
  popoverRef: ElementRef;
  bodyRef: ElementRef;
  arrowRef: ElementRef;
  /** What the popover points at. */
  trackRef: RefObject<Element | null>;
  /** Unstyled, around the caller's content, so that it tells the content's own size. */
  contentRef: ElementRef;
  preferredPosition: PopoverPosition;
  allowScrollToFit: boolean;
  allowVerticalOverflow: boolean;
  renderWithPortal: boolean;
  keepPosition: boolean;
}

type Offset = Pick<LogicalRect, 'insetBlockStart' | 'insetInlineStart'>;

/** Finds the place of one popover, and keeps it beside its trigger while the page scrolls. */
export function usePopoverPlacement({
  popoverRef,
  bodyRef,
  arrowRef,
  trackRef,
  contentRef,
  preferredPosition,
  allowScrollToFit,
  allowVerticalOverflow,
  renderWithPortal,
  keepPosition,
}: PopoverPlacementOptions) {
  const [popoverStyle, setPopoverStyle] = useState<Partial<Offset>>({});
  const [internalPosition, setInternalPosition] = useState<InternalPosition>();
  const [arrowInset, setArrowInset] = useState<number>();
  // A ref, because writing it must neither render again nor give the update function a new
  // identity.
  const previousInternalPosition = useRef<InternalPosition>(undefined);
  const positionHandlerRef = useRef(() => {});

  // Keeps its identity while the options stay the same. The container's layout effect depends on
  // it, so a new preferred side, for example, places the popover again.
  const updatePositionHandler = useCallback(
    (onContentResize = false) => {
      const popover = popoverRef.current;
      const body = bodyRef.current;
      const arrow = arrowRef.current;
      const trigger = trackRef.current;
      const content = contentRef.current;
      if (!popover || !body || !arrow || !trigger || !content) return;
      // A frame without a box can't be measured; the last placement stays as it was.
      if (!popover.offsetWidth || !popover.offsetHeight) return;
      if (!containsNode(trigger.ownerDocument.body, trigger)) return;

      // Read before the height limit is cleared, since a body that grows to its full height has
      // nothing to scroll and loses its scroll position.
      const { scrollTop } = body;
      const { insetBlockStart, insetInlineStart } = popover.style;
      // Measuring starts from zero offsets and an unlimited body, so that the last placement
      // doesn't influence the next.
      Object.assign(popover.style, { insetBlockStart: '0', insetInlineStart: '0' });
      Object.assign(body.style, { maxBlockSize: '', overflowX: '', overflowY: '' });

      const viewport = getViewportRect(popover.ownerDocument);
      const containingBlock = getContainingBlock(popover);
      // Before the first placement there is no side to keep, so the choice is free even with
      // keepPosition.
      const fixedInternalPosition =
        keepPosition && onContentResize ? previousInternalPosition.current : undefined;
      const measured = {
        trigger: getLogicalRect(trigger),
        arrow: getArrowSize(arrow),
        body: getBodySize(body, content),
      };
      const placement = calculatePopoverPosition({
        ...measured,
        preferredPosition,
        fixedInternalPosition,
        container: containingBlock ? getLogicalRect(containingBlock) : getDocumentRect(popover.ownerDocument),
        viewport,
        renderWithPortal,
        allowVerticalOverflow,
      });
      const offsetFromTrigger = offsetRelativeTo(placement.rect, measured.trigger);

      // The old offsets go back because React writes a style only when its value changes: if the
      // new offsets equal the old, the zeros would stay.
      Object.assign(popover.style, { insetBlockStart, insetInlineStart });
      // Otherwise the limits cleared above stay cleared. The scroll position is restored after the
      // limit is set, as only then can the body scroll.
      if (placement.scrollable) {
        const maxBlockSize = `${placement.rect.blockSize}px`;
        Object.assign(body.style, { maxBlockSize, overflowX: 'hidden', overflowY: 'auto' });
        body.scrollTop = scrollTop;
      }
      previousInternalPosition.current = placement.internalPosition;
      setInternalPosition(placement.internalPosition);
      setArrowInset(
        isAboveOrBelow(placement.internalPosition) ? getArrowInset(measured, placement.rect) : undefined,
      );

      // With the trigger at 300, the origin at 100 and an offset of 40 from the trigger, the inset
      // becomes 300 - 100 + 40 = 240. The origin is read at each call, as scrolling can move it
      // too.
      positionHandlerRef.current = () => {
        const triggerOffset = offsetRelativeTo(getLogicalRect(trigger), getOrigin(popover));
        setPopoverStyle({
          insetBlockStart: triggerOffset.insetBlockStart + offsetFromTrigger.insetBlockStart,
          insetInlineStart: triggerOffset.insetInlineStart + offsetFromTrigger.insetInlineStart,
        });
      };
      // Scrolling comes first: it moves the trigger, and the popover belongs where the trigger is then.
      if (allowScrollToFit && !fixedInternalPosition) {
        scrollVertically(popover, getViewportOverflow(placement.rect));
      }
      positionHandlerRef.current();
    },
    [
      popoverRef,
      bodyRef,
      arrowRef,
      trackRef,
      contentRef,
      preferredPosition,
      allowScrollToFit,
      allowVerticalOverflow,
      renderWithPortal,
      keepPosition,
    ],
  );

  return { updatePositionHandler, popoverStyle, internalPosition, arrowInset, positionHandlerRef };
}

/**
 * Where the frame's offsets count from. Found from where they put it, as that tells all that a containing block
 * adds: its border, and how far it is scrolled.
 */
function getOrigin(popover: HTMLElement): Offset {
  // A frame drawn at 250 with an inset of 50 has its origin at 200. Both are read at the same
  // moment, so it doesn't matter which offset the frame has just then.
  const { insetBlockStart, insetInlineStart } = getComputedStyle(popover);
  return offsetRelativeTo(getLogicalRect(popover), {
    insetBlockStart: Number.parseFloat(insetBlockStart),
    insetInlineStart: Number.parseFloat(insetInlineStart),
  });
}

/** The size in the style sheet, whichever way the arrow is turned. */
function getArrowSize(arrow: HTMLElement) {
  const { inlineSize, blockSize } = getComputedStyle(arrow);
  return { inlineSize: Number.parseFloat(inlineSize), blockSize: Number.parseFloat(blockSize) };
}

function getBodySize(body: HTMLElement, content: HTMLElement) {
  // The border is counted on both sides: content of 200 by 80 in a 1px border gives 202 by 82. A
  // width that can't be parsed counts as 0.
  const borders = 2 * (Number.parseInt(getComputedStyle(body).borderWidth, 10) || 0);
  const { inlineSize, blockSize } = getLogicalRect(content);
  return { inlineSize: inlineSize + borders, blockSize: blockSize + borders };
}

/**
 * The start moves with the page's scrolling, while the size takes in content that overflows the
 * root element.
 */
function getDocumentRect({ documentElement }: Document): LogicalRect {
  const { insetBlockStart, insetInlineStart } = getLogicalRect(documentElement);
  return {
    insetBlockStart,
    insetInlineStart,
    inlineSize: documentElement.scrollWidth,
    blockSize: documentElement.scrollHeight,
  };
}

function scrollVertically(popover: HTMLElement, distance: number) {
  if (distance) (findScrollContainer(popover) ?? window).scrollBy(0, distance);
}

/**
 * An element counts only if its content is taller than its box and its style lets the user scroll
 * it. Null makes the caller scroll the window.
 */
function findScrollContainer(popover: HTMLElement): HTMLElement | null {
  return findAncestor(
    popover,
    (node) =>
      node.scrollHeight > node.clientHeight && ['scroll', 'auto'].includes(getComputedStyle(node).overflowY),
  );
}
