import { clsx } from 'clsx';
import { type HTMLAttributes, type MouseEvent, type ReactNode, type Ref, useEffect, useRef } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import { findAncestor } from '../dom/nodes';
import {
  type ComponentEventHandler,
  emitEvent,
  emitKeyEvent,
  type KeyEventDetail,
} from '../events/component-event';
import { useMergeRefs } from '../hooks/use-refs';
import { pickRootProps, type RootProps } from '../registration/root-props';
import styles from './options-list.module.css';

export interface OptionsListProps extends RootProps {
  ref?: Ref<HTMLUListElement>;
  /** The options are rendered only while it is open. */
  open: boolean;
  /** How far the owner has loaded the options. */
  statusType?: 'pending' | 'loading' | 'finished' | 'error';
  children?: ReactNode;
  nativeAttributes?: HTMLAttributes<HTMLUListElement>;
  onKeyDown?: ComponentEventHandler<KeyEventDetail>;
  onFocus?: ComponentEventHandler;
  onBlur?: ComponentEventHandler<{ relatedTarget: EventTarget | null }>;
  /** Called when the user has scrolled near the end, or sees it from the start. */
  onLoadMore?: ComponentEventHandler;
  /** Called with the index of the option under the mouse, or -1. */
  onMouseUp?: (index: number) => void;
  onMouseMove?: (index: number) => void;
  position?: 'relative' | 'static';
  role?: string;
  decreaseBlockMargin?: boolean;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
}

/** In px. What is left below the visible options when more should be loaded. */
const LOAD_MORE_DISTANCE = 80;

/** The scrolling list that most panels show. Each option names its index in `data-mouse-target`. */
export function OptionsList({
  ref,
  open,
  statusType,
  children,
  nativeAttributes,
  onKeyDown,
  onFocus,
  onBlur,
  onLoadMore,
  onMouseUp,
  onMouseMove,
  position = 'relative',
  role = 'listbox',
  decreaseBlockMargin = false,
  ariaLabel,
  ariaLabelledby,
  ariaDescribedby,
  ...rootProps
}: OptionsListProps) {
  const listRef = useRef<HTMLUListElement>(null);

  const loadMoreNearEnd = useEventCallback(() => {
    if (!listRef.current) return;
    const { scrollHeight, scrollTop, clientHeight } = listRef.current;
    if (scrollHeight - (scrollTop + clientHeight) < LOAD_MORE_DISTANCE) emitEvent(onLoadMore, null);
  });
  useEffect(() => {
    if (open && statusType === 'pending') loadMoreNearEnd();
  }, [open, statusType, loadMoreNearEnd]);

  return (
    <ul
      {...pickRootProps(rootProps)}
      {...nativeAttributes}
      ref={useMergeRefs(listRef, ref)}
      className={clsx(styles['options-list'], decreaseBlockMargin && styles['decrease-block-margin'])}
      style={{ position }}
      role={role}
      tabIndex={-1}
      aria-label={ariaLabel}
      aria-labelledby={ariaLabelledby}
      aria-describedby={ariaDescribedby}
      onScroll={loadMoreNearEnd}
      onKeyDown={(event) => emitKeyEvent(onKeyDown, event)}
      onFocus={() => emitEvent(onFocus, null)}
      onBlur={({ relatedTarget }) => emitEvent(onBlur, { relatedTarget })}
      onMouseUp={(event) => event.button === 0 && onMouseUp?.(getMouseTargetIndex(event))}
      onMouseMove={(event) => onMouseMove?.(getMouseTargetIndex(event))}
    >
      {open && children}
    </ul>
  );
}

function getMouseTargetIndex({ target, currentTarget: list }: MouseEvent): number {
  const readIndex = (node: Element) => node.getAttribute('data-mouse-target');
  const found =
    target instanceof Element && findAncestor(target, (node) => node === list || Boolean(readIndex(node)));
  return Number.parseInt((found && readIndex(found)) || '-1', 10);
}
