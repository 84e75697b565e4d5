import { useTranslation } from 'react-i18next';
import type { FlashbarItem } from '#src/kit/display/messages/flashbar/flashbar';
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
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const alerts = useAppSelector((state) => state.alerts);

  function toFlashItem({ key, alertType, content, dismissible, onUserDismiss }: AlertEntry): FlashbarItem {
    return {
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
        onUserDismiss();
      },
    };
  }

  const lasting = alerts.filter(({ dismissible }) => !dismissible).slice(-1);
  const passing = firstInLine(
    alerts.filter(({ dismissible }) => dismissible),
    3,
  );
  return (
    <div data-cy={dataCy}>
      <Flashbar items={lasting.map(toFlashItem)} className={styles.lasting} />
      <Flashbar items={passing.map(toFlashItem)} position="bottom" />
    </div>
  );
}

/** Errors go first: behind notices that stay until they are closed, their time would run out unseen. */
function firstInLine(newestFirst: AlertEntry[], room: number): AlertEntry[] {
  const isError = ({ alertType }: AlertEntry) => alertType === 'error';
  const first = [...newestFirst.filter((alert) => !isError(alert)), ...newestFirst.filter(isError)].slice(
    -room,
  );
  return newestFirst.filter((alert) => first.includes(alert));
}
