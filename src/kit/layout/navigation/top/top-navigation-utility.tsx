/*
 * Draws one utility of the bar as a primary button, a link or a dropdown menu, as its definition
 * asks. The entry component first settles whether the text is hidden, then hands the definition on
 * with that decision. Hidden text still serves as the accessible name unless the definition has a
 * label of its own. Addresses are checked before anything is drawn, for buttons in the entry
 * component and for menu items in the menu.
 */
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { type ComponentEvent, emitCancelableEvent } from '#src/kit/core/events/component-event';
import { assertSafeHref } from '#src/kit/core/events/safe-href';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { isLinkItem, walkItemTree } from '#src/kit/display/buttons/button-dropdown/item-tree';
import { InternalIcon } from '#src/kit/display/icon/icon';
import { InternalLink } from '#src/kit/display/text/link/link';
import { type EndOffset, MenuDropdown } from './menu-dropdown';
import styles from './top-navigation.module.css';
import {
  type ButtonUtility,
  type MenuUtility,
  omitCheckboxItems,
  type TopNavigationUtilityDefinition,
} from './utility-definitions';
import { hasIcon, UtilityIcon } from './utility-icon';

/**
 * The type parameter lets the inner components take just the button or just the menu kind, once
 * the entry component has narrowed it.
 */
interface TopNavigationUtilityProps<Definition = TopNavigationUtilityDefinition> {
  definition: Definition;
  /** Leaves the text out where an icon stands for it. */
  hideText?: boolean;
  offsetRight?: EndOffset;
}

/** One of the things at the end of the bar. */
export function TopNavigationUtility({
  definition,
  hideText = false,
  offsetRight,
}: TopNavigationUtilityProps) {
  // A utility without an icon keeps its text, or nothing of it would be left to see: `{ type:
  // 'button', text: 'Help' }` still shows Help when hideText is true.
  const isTextHidden = hideText && hasIcon(definition) && !definition.disableTextCollapse;
  if (definition.type === 'menu-dropdown') {
    return <UtilityMenu definition={definition} hideText={isTextHidden} offsetRight={offsetRight} />;
  }
  assertSafeHref('TopNavigation', definition.href);
  const Utility = definition.variant === 'primary-button' ? UtilityButton : UtilityLink;
  return <Utility definition={definition} hideText={isTextHidden} />;
}

/**
 * A given ariaLabel replaces the whole name, so it has to mention the new tab itself where that
 * matters.
 */
const getLabel = ({ ariaLabel, text, externalIconAriaLabel }: ButtonUtility) =>
  ariaLabel ?? joinStrings(text, externalIconAriaLabel);

function UtilityButton({ definition, hideText }: TopNavigationUtilityProps<ButtonUtility>) {
  // The external mark stands in the same branch as the text and goes with it; the label still
  // carries its name.
  const { text, external, externalIconAriaLabel, iconName, iconUrl, iconAlt, iconSvg, badge } = definition;
  return (
    <InternalButton
      variant="primary"
      href={definition.href}
      target={external ? '_blank' : definition.target}
      rel={definition.rel}
      ariaLabel={getLabel(definition)}
      {...{ iconName, iconUrl, iconAlt, iconSvg, badge }}
      onClick={definition.onClick}
      onFollow={definition.onFollow}
    >
      {!hideText && text && (
        <>
          {text}
          {external && (
            <>
              {' '}
              <span {...(externalIconAriaLabel && { role: 'img', 'aria-label': externalIconAriaLabel })}>
                <InternalIcon name="external" />
              </span>
            </>
          )}
        </>
      )}
    </InternalButton>
  );
}

function UtilityLink({ definition, hideText }: TopNavigationUtilityProps<ButtonUtility>) {
  const { text, href, target, external, iconName, iconUrl, iconAlt, iconSvg, badge } = definition;
  // One follow of the link tells both handlers, onFollow first, with the same details and the same
  // source event.
  function follow(event: ComponentEvent<unknown>) {
    emitCancelableEvent(definition.onFollow, { href, target, external }, event);
    emitCancelableEvent(definition.onClick, { href, target, external }, event);
  }
  return (
    <span className={styles['utility-link']}>
      <InternalLink
        variant="top-navigation"
        href={href}
        target={target}
        rel={definition.rel}
        external={external}
        ariaLabel={getLabel(definition)}
        onFollow={follow}
      >
        <UtilityIcon {...{ iconName, iconUrl, iconAlt, iconSvg, badge }} />
        {!hideText && text && <span className={styles['utility-link-text']}>{text}</span>}
      </InternalLink>
    </span>
  );
}

function UtilityMenu({ definition, hideText, offsetRight }: TopNavigationUtilityProps<MenuUtility>) {
  // The names taken out here must not reach the dropdown through the spread. Of these, the text
  // and the labels are passed on below in another form.
  const { type, text, title, ariaLabel, disableTextCollapse, disableUtilityCollapse, ...props } = definition;
  // The addresses are checked in the filtered tree, which is also the one that the dropdown gets,
  // in place of the items in the spread.
  const items = omitCheckboxItems(definition.items);
  walkItemTree(items, (item) => {
    if (isLinkItem(item)) assertSafeHref('TopNavigation', item.href);
  });
  // The title depends on this: a hidden 'Settings' without a title of its own gives the title
  // 'Settings', a shown one gives an empty title.
  const shownText = hideText ? undefined : text;
  return (
    <MenuDropdown
      {...props}
      items={items}
      ariaLabel={ariaLabel ?? text}
      title={shownText ? '' : (title ?? text)}
      offsetRight={offsetRight}
    >
      {shownText}
    </MenuDropdown>
  );
}
