import {
  type CSSProperties,
  type DOMAttributes,
  type KeyboardEvent,
  type PointerEvent,
  useEffect,
  useRef,
  useState,
} from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';

interface ReorderHandlers {
  onStart(from: number): void;
  /** It would now be dropped elsewhere. */
  onMove(from: number, to: number): void;
  onDrop(from: number, to: number): void;
  onCancel(): void;
}

interface Drag {
  /** Rows by their place in the list, which stays as it is until the drop. */
  from: number;
  to: number;
  /** Of all rows, in px. */
  heights: readonly number[];
  /** Where a pointer took hold of the row, and where its copy lay then. Keys need none. */
  grip?: { x: number; y: number; place: CSSProperties };
}

/** How often a list is scrolled by a row while a pointer holds another one at its edge. */
const SCROLL_INTERVAL_MS = 150;

/** Lets the rows of a list be dragged to another place, by a handle that hears pointers and keys. */
export function useDragAndDropReorder({ onStart, onMove, onDrop, onCancel }: ReorderHandlers) {
  const listRef = useRef<HTMLUListElement>(null);
  const copyRef = useRef<HTMLDivElement>(null);
  const [drag, setDrag] = useState<Drag>();
  const getSlots = () => [...(listRef.current?.children ?? [])];

  function start(from: number, grip?: Drag['grip']) {
    setDrag({ from, to: from, heights: getSlots().map((slot) => slot.getBoundingClientRect().height), grip });
    onStart(from);
  }

  function aimAt(to: number) {
    if (!drag || to === drag.to) return;
    setDrag({ ...drag, to });
    onMove(drag.from, to);
  }

  function end(to?: number) {
    if (!drag) return;
    setDrag(undefined);
    if (to === undefined) onCancel();
    else onDrop(drag.from, to);
  }

  /** The rows beside the target too, so that the drag can go on to them. */
  function showTarget(to: number) {
    const slots = getSlots();
    for (const index of [to - 1, to + 1, to]) slots[index]?.scrollIntoView({ block: 'nearest' });
  }

  function findRowUnderCopy(): number {
    const getCentre = (element: Element) => {
      const { top, height } = element.getBoundingClientRect();
      return top + height / 2;
    };
    const centre = copyRef.current ? getCentre(copyRef.current) : 0;
    const distances = getSlots().map((slot) => Math.abs(getCentre(slot) - centre));
    return distances.indexOf(Math.min(...distances));
  }

  const isCarried = drag?.grip !== undefined;
  const followScrolling = useEventCallback(() => {
    const to = findRowUnderCopy();
    aimAt(to);
    if (to !== drag?.from) showTarget(to);
  });
  useEffect(() => {
    if (!isCarried) return;
    const timer = setInterval(followScrolling, SCROLL_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [isCarried, followScrolling]);

  const target = drag && !drag.grip ? drag.to : undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: keys alone scroll to where they move.
  useEffect(() => {
    if (target !== undefined) showTarget(target);
  }, [target]);

  function handlePointerDown(event: PointerEvent<HTMLElement>, index: number) {
    const slot = getSlots()[index];
    if (drag || !slot || !event.isPrimary || event.button !== 0) return;
    event.currentTarget.setPointerCapture(event.pointerId);
    // WebKit doesn't focus a pressed button, and the escape key must reach it.
    event.currentTarget.focus({ preventScroll: true });
    const { left, top, width } = slot.getBoundingClientRect();
    start(index, { x: event.clientX, y: event.clientY, place: { left, top, width } });
  }

  function carryCopy({ clientX, clientY }: PointerEvent) {
    if (!drag?.grip || !copyRef.current) return;
    copyRef.current.style.translate = `${clientX - drag.grip.x}px ${clientY - drag.grip.y}px`;
  }

  function handleKeyDown(event: KeyboardEvent, index: number) {
    const isActivation = event.key === ' ' || event.key === 'Enter';
    const step = { ArrowUp: -1, ArrowDown: 1 }[event.key];
    if (!isActivation && (!drag || !(step || event.key === 'Escape'))) return;
    event.preventDefault();
    // A dialog around the list would close by the escape key.
    event.stopPropagation();
    if (event.key === 'Escape') end();
    else if (drag?.grip) return;
    else if (step && drag) aimAt(Math.min(Math.max(drag.to + step, 0), drag.heights.length - 1));
    else if (event.repeat) return;
    else if (drag) end(drag.to);
    else start(index);
  }

  return {
    drag,
    listRef,
    /** Belongs on the copy that a pointer carries. */
    copyRef,

    getRowStyle: (index: number): CSSProperties | undefined =>
      drag && { translate: `0 ${getShift(index, drag)}px` },

    getHandleProps: (index: number): DOMAttributes<HTMLElement> => ({
      onPointerDown: (event) => handlePointerDown(event, index),
      onPointerMove(event) {
        if (!drag?.grip) return;
        carryCopy(event);
        aimAt(findRowUnderCopy());
      },
      onPointerUp(event) {
        if (!drag?.grip) return;
        carryCopy(event);
        end(findRowUnderCopy());
      },
      onPointerCancel: () => drag?.grip && end(),
      onKeyDown: (event) => handleKeyDown(event, index),
      onBlur: () => !drag?.grip && end(),
    }),
  };
}

/** How far a row makes room for the dragged one, or that one for them, in px. */
function getShift(index: number, { from, to, heights }: Drag): number {
  const sum = (start: number, end: number) =>
    heights.slice(start, end).reduce((total, height) => total + height, 0);
  if (index === from) return sum(from + 1, to + 1) - sum(to, from);
  if (index > from && index <= to) return -sum(from, from + 1);
  if (index < from && index >= to) return sum(from, from + 1);
  return 0;
}
