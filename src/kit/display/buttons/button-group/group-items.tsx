/*
 * Draws the two kinds of toolbar items, each as an icon button with a tooltip. The toolbar decides
 * which item may show its tooltip, and the components here hold it back when the item's own state
 * forbids it. Both put the item's id on their button, by which the toolbar finds it to move the
 * focus. Clicks go up through the handler passed in.
 */
import { type ReactNode, useRef } from 'react';
import { type ComponentEventHandler, emitCancelableEvent } from '#src/kit/core/events/component-event';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { Tooltip } from '#src/kit/core/overlay/tooltip';
import { devWarnOnce } from '#src/kit/core/registration/dev-warnings';
import type { IconName } from '../../icon/icon';
import { InternalButton } from '../button/button';
import { InternalButtonDropdown } from '../button-dropdown/internal-button-dropdown';
import type { ButtonDropdownItems } from '../button-dropdown/item-tree';

interface GroupItem {
  /**
   * Has to be unique in the toolbar, as it serves as the React key, finds the button for the focus
   * and tells whose tooltip is shown.
   */
  id: string;
  /** Shown in a tooltip, and the item's accessible name. */
  text: string;
  loading?: boolean;
  loadingText?: string;
  disabled?: boolean;
}

export interface ButtonGroupIconButton extends GroupItem {
  type: 'icon-button';
  iconName?: IconName;
  iconUrl?: string;
  iconSvg?: ReactNode;
  /** Shown for a moment after a click, such as "Copied". */
  popoverFeedback?: ReactNode;
}

export interface ButtonGroupMenuDropdown extends GroupItem {
  type: 'menu-dropdown';
  items: ButtonDropdownItems;
}

/**
 * For an icon button the id is the item's own, for a menu that of the entry chosen.
 */
export type ButtonGroupClickHandler = ComponentEventHandler<{ id: string }>;

interface IconButtonItemProps {
  item: ButtonGroupIconButton;
  showTooltip: boolean;
  showFeedback: boolean;
  /**
   * Gets the bare click of the button; ButtonGroupItem adds the id before it passes the click on.
   */
  onItemClick: ComponentEventHandler<object>;
}

export function IconButtonItem({ item, showTooltip, showFeedback, onItemClick }: IconButtonItemProps) {
  const wrapper = useRef<HTMLDivElement>(null);
  const { id, text, iconName, iconUrl, iconSvg, loading, loadingText, disabled, popoverFeedback } = item;
  const hasIcon = iconName || iconUrl || iconSvg;
  // Without an icon the button would be empty to the eye, so a close icon stands in for it below.
  if (!hasIcon) devWarnOnce('ButtonGroup', `Missing icon for item with id: ${id}`);
  // A disabled or loading item shows no tooltip. The last part prevents an empty one, when a
  // click's feedback is due but the item no longer has any.
  const isTooltipShown = showTooltip && !disabled && !loading && (!showFeedback || popoverFeedback);
  return (
    <div ref={wrapper}>
      <InternalButton
        variant="icon"
        loading={loading}
        loadingText={loadingText}
        disabled={disabled}
        iconName={hasIcon ? iconName : 'close'}
        iconUrl={iconUrl}
        iconSvg={iconSvg}
        iconAlt={text}
        ariaLabel={text}
        formAction="none"
        onClick={onItemClick}
        data-testid={id}
        data-itemid={id}
        __title=""
      >
        {text}
      </InternalButton>
      {isTooltipShown && (
        <Tooltip
          trackRef={wrapper}
          trackKey={id}
          value={showFeedback ? <LiveAnnouncer visible>{popoverFeedback}</LiveAnnouncer> : text}
        />
      )}
    </div>
  );
}

interface MenuDropdownItemProps {
  item: ButtonGroupMenuDropdown;
  showTooltip: boolean;
  expandToViewport?: boolean;
  onItemClick?: ButtonGroupClickHandler;
}

/**
 * Builds its own trigger so that the item id sits on the very button that takes the focus. The
 * tooltip also gives way while the menu is open. A chosen entry is reported anew with just its id,
 * and the original event goes along with it.
 */
export function MenuDropdownItem({
  item,
  showTooltip,
  expandToViewport,
  onItemClick,
}: MenuDropdownItemProps) {
  const wrapper = useRef<HTMLDivElement>(null);
  const { id, text, items, loading, loadingText, disabled } = item;
  return (
    <InternalButtonDropdown
      variant="icon"
      items={items}
      loading={loading}
      loadingText={loadingText}
      disabled={disabled}
      expandToViewport={expandToViewport}
      ariaLabel={text}
      data-testid={id}
      onItemClick={(event) => emitCancelableEvent(onItemClick, { id: event.detail.id }, event)}
      customTriggerBuilder={({ onClick, triggerRef, ariaLabel, ariaExpanded, testUtilsClass, isOpen }) => (
        <div ref={wrapper}>
          {showTooltip && !isOpen && !disabled && !loading && (
            <Tooltip trackRef={wrapper} trackKey={id} value={text} />
          )}
          <InternalButton
            ref={triggerRef}
            className={testUtilsClass}
            variant="icon"
            iconName="ellipsis"
            loading={loading}
            loadingText={loadingText}
            disabled={disabled}
            ariaLabel={ariaLabel}
            ariaExpanded={ariaExpanded}
            aria-haspopup
            formAction="none"
            onClick={onClick}
            data-itemid={id}
            __title=""
          />
        </div>
      )}
    />
  );
}
