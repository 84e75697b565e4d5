import { getClippingRects } from '../dom/clipping';
import { getLogicalRect } from '../dom/logical-geometry';
import { getScrollbarSize } from '../dom/scrollbar-size';
import styles from './dropdown.module.css';
import {
  type DropdownPosition,
  getAvailableSpace,
  getDropdownPosition,
  getDropdownWidths,
  getInteriorDropdownPosition,
  isInteriorPosition,
} from './dropdown-space';

interface DropdownElements {
  panel: HTMLElement;
  trigger: HTMLElement;
  /** Holds the panel's header, content and footer, and limits their height. */
  verticalContainer: HTMLElement;
}

export interface DropdownPlacementOptions {
  /** A sub-menu beside its trigger. */
  interior: boolean;
  /** Fixed to the viewport, outside everything else that clips. */
  expandToViewport: boolean;
  preferCenter: boolean;
  stretchWidth: boolean;
  stretchHeight: boolean;
  stretchToTriggerWidth: boolean;
  stretchBeyondTriggerWidth: boolean;
  scrollable: boolean;
  minWidth: number | undefined;
  isMobile: boolean;
}

/** Finds the panel's place and puts it there. */
export function placeDropdown(
  elements: DropdownElements,
  options: DropdownPlacementOptions,
): DropdownPosition {
  const { panel, trigger, verticalContainer } = elements;
  const { interior, expandToViewport, stretchWidth } = options;
  const hasTriggerWidth = stretchWidth && !interior && !expandToViewport;
  // Measuring gives a list all the height it wants, which scrolls it back to its start.
  const lists = Array.from(verticalContainer.children, (list) => ({ list, scrollTop: list.scrollTop }));

  toggleClass(panel, 'nowrap', options.scrollable);
  const position = calculateDropdownPosition(elements, options);
  toggleClass(panel, 'nowrap', false);

  const opensAbove = position.dropBlockStart && !interior;
  toggleClass(panel, 'dropdown-drop-up', opensAbove);
  toggleClass(panel, position.dropInlineStart ? 'dropdown-drop-left' : 'dropdown-drop-right', true);
  toggleClass(panel, 'occupy-entire-width', hasTriggerWidth && options.stretchToTriggerWidth);
  // The last pixel is for the border, which panels of a width of their own have below.
  verticalContainer.style.maxBlockSize = `${position.blockSize + (stretchWidth ? 0 : 1)}px`;
  if (!hasTriggerWidth) panel.style.inlineSize = `${position.inlineSize}px`;
  // The limit on growing with the content must not leave a panel narrower than a wide trigger.
  if (expandToViewport && options.stretchBeyondTriggerWidth)
    panel.style.minInlineSize = panel.style.inlineSize;
  if (position.insetInlineStart !== undefined) {
    panel.style.insetInlineStart = `${position.insetInlineStart}px`;
  }
  if (isInteriorPosition(position)) {
    if (position.dropBlockStart) panel.style.insetBlockEnd = `${position.insetBlockEnd}px`;
    else panel.style.insetBlockStart = `${position.insetBlockStart}px`;
  } else if (expandToViewport) anchorToViewport(panel, trigger, position);
  else if (opensAbove) panel.style.insetBlockEnd = '100%';
  for (const { list, scrollTop } of lists) list.scrollTop = scrollTop;
  return position;
}

/** Puts a panel that is fixed to the viewport where its trigger is now. */
export function anchorToViewport(panel: HTMLElement, trigger: HTMLElement, position: DropdownPosition) {
  const { insetBlockStart, insetBlockEnd, insetInlineStart, insetInlineEnd } = getLogicalRect(trigger);
  if (position.dropBlockStart) panel.style.insetBlockEnd = `calc(100% - ${insetBlockStart}px)`;
  else panel.style.insetBlockStart = `${insetBlockEnd}px`;
  panel.style.insetInlineStart = position.dropInlineStart
    ? `${insetInlineEnd - position.inlineSize}px`
    : `${insetInlineStart + (position.insetInlineStart ?? 0)}px`;
}

/** Lets a panel that was to grow with its content keep its trigger's width, where no side has room for more. */
export function limitWidthToTrigger(
  panel: Element,
  trigger: Element,
  { expandToViewport, stretchWidth, stretchHeight, minWidth, isMobile }: DropdownPlacementOptions,
) {
  const triggerRect = getLogicalRect(trigger);
  const { idealWidth } = getDropdownWidths({
    triggerInlineSize: triggerRect.inlineSize,
    dropdownInlineSize: getLogicalRect(panel).inlineSize,
    desiredMinWidth: minWidth,
    stretchBeyondTriggerWidth: true,
  });
  const { inlineStart, inlineEnd } = getAvailableSpace({
    trigger: triggerRect,
    overflowParents: getClippingRects(panel, { expandToViewport, canExpandOutsideViewport: stretchHeight }),
    stretchWidth,
    stretchHeight,
    isMobile,
  });
  if (idealWidth > Math.max(inlineStart, inlineEnd)) {
    toggleClass(panel, 'stretch-beyond-trigger-width', false);
  }
}

/** Undoes the last placement first, so that the panel is measured at its natural size. */
function calculateDropdownPosition(
  { panel, trigger, verticalContainer }: DropdownElements,
  options: DropdownPlacementOptions,
): DropdownPosition {
  verticalContainer.style.maxBlockSize = '';
  Object.assign(panel.style, {
    inlineSize: '',
    minInlineSize: '',
    insetBlockStart: '',
    insetBlockEnd: '',
    insetInlineStart: '',
  });
  for (const key of ['dropdown-drop-left', 'dropdown-drop-right', 'dropdown-drop-up']) {
    toggleClass(panel, key, false);
  }

  const measured = {
    trigger: getLogicalRect(trigger),
    dropdown: getLogicalRect(panel),
    overflowParents: getClippingRects(panel, {
      excludeClosestParent: options.interior,
      expandToViewport: options.expandToViewport,
      canExpandOutsideViewport: options.stretchHeight,
    }),
  };
  const origin = getLogicalRect(panel.offsetParent ?? document.documentElement);
  const getPosition = options.interior ? getInteriorDropdownPosition : getDropdownPosition;
  const position = getPosition({ ...options, ...measured, origin });

  const { blockSize, inlineSize } = measured.dropdown;
  if (blockSize <= position.blockSize) return position;
  // The panel will scroll, and the scrollbar would take its room from the longest line.
  const dropdown = { blockSize, inlineSize: inlineSize + getScrollbarSize().width };
  return getPosition({ ...options, ...measured, origin, dropdown });
}

function toggleClass(panel: Element, key: string, isOn: boolean) {
  const name = styles[key];
  if (name) panel.classList.toggle(name, isOn);
}
