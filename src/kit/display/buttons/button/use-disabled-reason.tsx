import { type RefObject, useState } from 'react';
import { useDescribedByText } from '#src/kit/core/live-region/use-described-by-text';
import { Tooltip } from '#src/kit/core/overlay/tooltip';
import styles from './button.module.css';

/** Lets people read why a button is disabled, by pointing at it or tabbing to it. */
export function useDisabledReason(button: RefObject<HTMLElement | null>, reason: string | undefined) {
  const [isShown, setShown] = useState(false);
  const { targetProps, descriptionEl } = useDescribedByText(reason);

  if (!reason) {
    // Or the tooltip would come up by itself when the button is disabled again.
    if (isShown) setShown(false);
    return undefined;
  }
  const show = () => setShown(true);
  const hide = () => setShown(false);
  return {
    attributes: { ...targetProps, onFocus: show, onBlur: hide, onMouseEnter: show, onMouseLeave: hide },
    content: (
      <>
        {descriptionEl}
        {isShown && <Tooltip className={styles['disabled-reason']} trackRef={button} value={reason} />}
      </>
    ),
  };
}
