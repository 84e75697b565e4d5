import { type FocusEvent, useEffect, useRef } from 'react';
import { belongsToTree } from '#src/kit/core/dom/nodes';
import { emitCancelableEvent } from '#src/kit/core/events/component-event';
import { useOutsideEvent } from '#src/kit/core/events/use-outside-event';
import styles from './button-group.module.css';
import {
  type ButtonGroupClickHandler,
  type ButtonGroupIconButton,
  type ButtonGroupMenuDropdown,
  IconButtonItem,
  MenuDropdownItem,
} from './group-items';

/** The one tooltip of a toolbar: of which item it is, and whether it tells what a click did. */
export type GroupTooltip = { itemId: string; isFeedback: boolean } | null;

interface ButtonGroupItemProps {
  item: ButtonGroupIconButton | ButtonGroupMenuDropdown;
  dropdownExpandToViewport?: boolean;
  tooltip: GroupTooltip;
  setTooltip: (tooltip: GroupTooltip) => void;
  onItemClick?: ButtonGroupClickHandler;
}

/** One item of a toolbar. What a click did stays to be read until something else gets the focus or a press. */
export function ButtonGroupItem({
  item,
  dropdownExpandToViewport,
  tooltip,
  setTooltip,
  onItemClick,
}: ButtonGroupItemProps) {
  const wrapper = useRef<HTMLDivElement>(null);
  const { id } = item;
  const isFeedbackShown = tooltip?.isFeedback ?? false;
  const isTooltipShown = tooltip?.itemId === id;
  const showText = () => setTooltip({ itemId: id, isFeedback: false });

  useOutsideEvent('pointerdown', [wrapper], () => setTooltip(null), isTooltipShown);
  useEffect(() => {
    if (!isTooltipShown) return;
    const hideOnEscape = ({ key }: KeyboardEvent) => {
      if (key === 'Escape') setTooltip(null);
    };
    // In the capture phase, as others may stop the event.
    window.addEventListener('keydown', hideOnEscape, true);
    return () => window.removeEventListener('keydown', hideOnEscape, true);
  }, [isTooltipShown, setTooltip]);

  const isWithin = (event: FocusEvent) => belongsToTree(wrapper.current, event.relatedTarget);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears of what happens to its button.
    <div
      ref={wrapper}
      className={styles['item-wrapper']}
      onPointerEnter={() => {
        if (!isFeedbackShown) showText();
      }}
      onPointerLeave={() => {
        if (!isFeedbackShown) setTooltip(null);
      }}
      onFocus={(event) => {
        if (!isWithin(event)) showText();
      }}
      onBlur={(event) => {
        if (isTooltipShown && !isWithin(event)) setTooltip(null);
      }}
    >
      {item.type === 'icon-button' && (
        <IconButtonItem
          item={item}
          showTooltip={isTooltipShown}
          showFeedback={isFeedbackShown}
          onItemClick={(event) => {
            if (item.popoverFeedback) setTooltip({ itemId: id, isFeedback: true });
            emitCancelableEvent(onItemClick, { id }, event);
          }}
        />
      )}
      {item.type === 'menu-dropdown' && (
        <MenuDropdownItem
          item={item}
          showTooltip={isTooltipShown}
          expandToViewport={dropdownExpandToViewport}
          onItemClick={onItemClick}
        />
      )}
    </div>
  );
}
