import { type FocusEvent, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Portal } from '#src/kit/core/overlay/portal';
import type { FlashbarItem } from '#src/kit/display/messages/flashbar/flashbar';
import { focusElement } from '#src/platform/focus-element';
import { isPhraseContent } from '#src/store/flash-messages';
import { type AlertEntry, removeAlert } from '#src/store/slices/alerts';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { Flashbar } from '../kit-wrappers/flashbar';
import styles from './flash-alerts.module.css';

/**
 * The flash messages: above the content what the user can't close, at the bottom of the window what comes and
 * goes. Of many the oldest show first, the others as soon as there is room.
 */
export function FlashAlerts({ 'data-cy': dataCy }: { 'data-cy'?: string }) {
  return (
    <div data-cy={dataCy}>
      <LastingAlert />
      <Portal>
        <PassingAlerts />
      </Portal>
    </div>
  );
}

/** What the user can't close. A dialog that covers the page repeats it. */
export function LastingAlert() {
  const toFlashItem = useFlashItems();
  const alerts = useAppSelector((state) => state.alerts);
  const lasting = alerts.filter(({ dismissible }) => !dismissible).slice(-1);
  return <Flashbar items={lasting.map((alert) => toFlashItem(alert))} className={styles.lasting} />;
}

/** They lie above every dialog, and no click on them reaches what is beneath. */
function PassingAlerts() {
  const toFlashItem = useFlashItems();
  const alerts = useAppSelector((state) => state.alerts);
  const shown = firstInLine(
    alerts.filter(({ dismissible }) => dismissible),
    3,
  );

  const area = useRef<HTMLDivElement>(null);
  const isAnyStaying = shown.some(({ isStaying }) => isStaying);
  useEffect(() => {
    const bar = area.current?.firstElementChild;
    if (bar) return keepRoomFor(bar, isAnyStaying);
  }, [isAnyStaying]);

  // The button that closes a message takes the focus along.
  const focusedBefore = useRef<EventTarget>(null);
  function noteFocus({ currentTarget, relatedTarget }: FocusEvent) {
    if (!currentTarget.contains(relatedTarget as Node | null)) focusedBefore.current = relatedTarget;
  }
  const giveFocusBack = () => focusElement(focusedBefore.current as HTMLElement | null);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only learns where the focus comes from.
    <div ref={area} onFocus={noteFocus}>
      <Flashbar items={shown.map((alert) => toFlashItem(alert, giveFocusBack))} position="bottom" />
    </div>
  );
}

/** Tells the styles how much of the window the messages cover, and how much of it for good. */
function keepRoomFor(bar: Element, isStaying: boolean) {
  const { style } = document.documentElement;
  const observer = new ResizeObserver(([entry]) => {
    const height = entry?.contentRect.height;
    const room = height ? `calc(${height}px + 2rem + env(safe-area-inset-bottom))` : null;
    style.setProperty('--message-height', room);
    style.setProperty('--message-room', isStaying ? room : null);
  });
  observer.observe(bar);
  return () => {
    observer.disconnect();
    for (const name of ['--message-height', '--message-room']) style.removeProperty(name);
  };
}

function useFlashItems() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  return (
    { key, alertType, content, dismissible, onUserDismiss }: AlertEntry,
    onDismissed?: () => void,
  ): FlashbarItem => ({
    id: key,
    type: alertType,
    content: content.map((item, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the items of a message have nothing else to tell them apart.
      <span key={`flash-item-${index}`}>{isPhraseContent(item) ? t(item.phrase, item.args) : item}</span>
    )),
    dismissible,
    dismissLabel: t('common.close'),
    ariaRole: 'status',
    onDismiss: () => {
      dispatch(removeAlert(key));
      onDismissed?.();
      onUserDismiss();
    },
  });
}

/** Errors go first: behind notices that stay until they are closed, their time would run out unseen. */
function firstInLine(newestFirst: AlertEntry[], room: number): AlertEntry[] {
  const isError = ({ alertType }: AlertEntry) => alertType === 'error';
  const first = [...newestFirst.filter((alert) => !isError(alert)), ...newestFirst.filter(isError)].slice(
    -room,
  );
  return newestFirst.filter((alert) => first.includes(alert));
}
