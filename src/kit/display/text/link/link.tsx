/*
 * Renders an anchor that is a link when it has an address and acts as a button when it has none.
 * Clicks and key presses run through two steps: following, which can be prevented and is reported
 * to a surrounding funnel, and then telling of the click. Contexts supply the default variant and
 * the label that an info link is named after. One generated id ties together the element, its
 * separator and the selector used in funnel reports.
 */
import { clsx } from 'clsx';
import { type KeyboardEvent, type MouseEvent, type ReactNode, type Ref, useContext, useRef } from 'react';
import { funnelEvents } from '#src/kit/core/analytics/funnel-events';
import { InfoLinkLabelContext } from '#src/kit/core/contexts/heading';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { LinkDefaultVariantContext } from '#src/kit/core/contexts/link-variant';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import {
  type ComponentEventHandler,
  emitCancelableEvent,
  emitEvent,
} from '#src/kit/core/events/component-event';
import { isPlainPrimaryClick, KeyCodes } from '#src/kit/core/events/keys';
import { assertSafeHref, useAnchorHref } from '#src/kit/core/events/safe-href';
import { useRovingFocus } from '#src/kit/core/focus/roving-focus';
import { funnelValueSelector } from '#src/kit/core/funnel/funnel-selectors';
import { useFunnelPlace } from '#src/kit/core/funnel/use-funnel-place';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { type Focusable, useFocusForwarding, useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalIcon } from '../../icon/icon';
import boxStyles from '../box/box.module.css';
import styles from './link.module.css';

type ClickDetail = Pick<globalThis.MouseEvent, 'altKey' | 'button' | 'ctrlKey' | 'metaKey' | 'shiftKey'>;

export interface LinkProps extends RootProps {
  ref?: Ref<Focusable>;
  /** Without it the link is a button. */
  href?: string;
  /** By default what the surroundings want. */
  variant?:
    | 'primary'
    | 'secondary'
    | 'info'
    | 'kelvraui-value-large'
    | 'top-navigation'
    | 'recovery'
    | 'link';
  /**
   * Has no effect on the variants info and kelvraui-value-large, whose sizes are fixed.
   */
  fontSize?:
    | 'body-s'
    | 'body-m'
    | 'heading-xs'
    | 'heading-s'
    | 'heading-m'
    | 'heading-l'
    | 'heading-xl'
    | 'display-l'
    | 'inherit';
  /**
   * An info link ignores this and stays normal.
   */
  color?: 'normal' | 'inverted';
  /** Leads away from the program. */
  external?: boolean;
  /**
   * A link without href doesn't put this on its element, but onFollow is still told of it.
   */
  target?: string;
  rel?: string;
  ariaLabel?: string;
  externalIconAriaLabel?: string;
  children?: ReactNode;
  /** Called when the link is followed in this page; prevent it to lead elsewhere. */
  onFollow?: ComponentEventHandler<{ href?: string; external: boolean; target?: string }>;
  /** Called on every click, also on one that opens a new tab. */
  onClick?: ComponentEventHandler<ClickDetail>;
}

/**
 * The defaults are set here as well as in the internal link, so that the registration sees the
 * values in effect.
 */
export function Link({ fontSize = 'body-m', color = 'normal', external = false, ...props }: LinkProps) {
  const { href, rel, target, variant } = props;
  const registration = useComponentRegistration('Link', {
    props: { color, external, fontSize, rel, target, variant },
  });
  return (
    <InternalLink
      fontSize={fontSize}
      color={color}
      external={external}
      {...props}
      {...registration}
      {...analyticsMetadataAttributes({
        action: 'click',
        detail: { label: { root: 'self' }, external: `${external}`, href },
        component: {
          name: 'kelvraui.Link',
          label: { root: 'self' },
          properties: { variant: variant ?? 'secondary' },
        },
      })}
    />
  );
}
setDisplayName(Link, 'Link');

/**
 * The defaults build on one another in this order: external sets target to _blank, and that target
 * sets rel. So external with the target help gets no rel, while _blank gets one even without
 * external. A rel from the caller is kept.
 */
export function InternalLink({
  ref,
  href,
  variant: ownVariant,
  fontSize = 'body-m',
  color = 'normal',
  external = false,
  target = external ? '_blank' : undefined,
  rel = target === '_blank' ? 'noopener noreferrer' : undefined,
  ariaLabel,
  externalIconAriaLabel,
  children,
  onFollow,
  onClick,
  __internalRootRef,
  ...props
}: LinkProps & InternalRootProps) {
  assertSafeHref('Link', href);
  const { defaultVariant } = useContext(LinkDefaultVariantContext);
  const variant = ownVariant ?? defaultVariant;
  const isInfo = variant === 'info';
  // An empty address counts as none.
  const isButton = !href;

  const anchor = useRef<HTMLAnchorElement>(null);
  // Focus, roving focus and the address all work on this one element, so the root ref from
  // registration is merged in instead of replacing the link's own.
  const anchorRef = useMergeRefs(anchor, __internalRootRef);
  useFocusForwarding(ref, anchor);
  const anchorHref = useAnchorHref(anchor, href);
  // The browser doesn't let an anchor without href take focus, so a button asks for 0. With an
  // address, undefined leaves the matter to the browser.
  const { tabIndex } = useRovingFocus(anchor, { tabIndex: isButton ? 0 : undefined });

  const uniqueId = usePrefixedId();
  // The id is needed even if the caller gives none, because an info link refers to itself in
  // aria-labelledby.
  const { className, id = `link-self${uniqueId}`, ...rootProps } = pickRootProps(props);
  const separatorId = `link-info${uniqueId}`;
  const infoLabelId = useContext(InfoLinkLabelContext);
  const iconLabel = useKitI18n('link')('externalIconAriaLabel', externalIconAriaLabel);
  // Has to match data-analytics-funnel-value below, since the funnel's selector finds the link by
  // this value.
  const reportInteraction = useInteractionReport(`link${uniqueId}`);

  // Reports before onFollow is called, so a follow that gets prevented is reported too. An info
  // link that is also external counts only as a request for help.
  function follow(event: MouseEvent | KeyboardEvent) {
    if (isInfo) reportInteraction('helpPanelInteracted');
    else if (external) reportInteraction('externalLinkInteracted');
    emitCancelableEvent(onFollow, { href, external, target }, event);
  }

  function reportClick(event: MouseEvent | KeyboardEvent) {
    const { altKey, ctrlKey, metaKey, shiftKey } = event;
    // A key press has no button and is told as 0, the primary one.
    const button = 'button' in event ? event.button : 0;
    emitEvent(onClick, { altKey, button, ctrlKey, metaKey, shiftKey });
  }

  // Without an address any click follows. With one, only a plain click does: a click with Shift,
  // for example, is left to the browser, and the page stays where it is. onClick comes after
  // onFollow and hears of both kinds.
  function handleClick(event: MouseEvent) {
    if (isButton || isPlainPrimaryClick(event)) follow(event);
    reportClick(event);
  }

  // Used only without an address, as the browser then makes no click out of Enter or Space.
  // Preventing the default keeps Space from scrolling the page. It follows and tells in the same
  // order as a click.
  function handleKeyDown(event: KeyboardEvent) {
    if (event.keyCode !== KeyCodes.space && event.keyCode !== KeyCodes.enter) return;
    event.preventDefault();
    follow(event);
    reportClick(event);
  }

  // The caller's root props come first, so the link's own attributes win. An info link is named by
  // its own text, the separator and the label around it, as in Info : Alarm limits. With an
  // ariaLabel this is left out, because aria-labelledby would take precedence over it.
  const attributes = {
    ...rootProps,
    id,
    ref: anchorRef,
    tabIndex,
    className: clsx(
      className,
      styles.link,
      styles[`variant-${variant.replace(/^kelvraui-/, '')}`],
      styles[`color-${isInfo ? 'normal' : color}`],
      // Links share the type scale of texts.
      boxStyles[`font-size-${fixedSizes[variant] ?? fontSize}`],
      isButton && isVisualRefresh() && !plainVariants.includes(variant) && styles['as-button'],
    ),
    'aria-label': ariaLabel,
    'aria-labelledby':
      isInfo && infoLabelId && !ariaLabel ? joinStrings(id, separatorId, infoLabelId) : undefined,
    'data-analytics-funnel-value': `link${uniqueId}`,
    onClick: handleClick,
  };

  // The separator is hidden but still part of the name, since aria-labelledby may refer to hidden
  // elements. The icon becomes an image for screen readers only if there is a label for it.
  const content = (
    <>
      {children}
      {external && (
        <span className={styles.icon} {...(iconLabel && { role: 'img', 'aria-label': iconLabel })}>
          &nbsp;
          <span className={styles['icon-line']}>
            <InternalIcon name="external" size="inherit" />
          </span>
        </span>
      )}
      {isInfo && (
        <span hidden id={separatorId}>
          :
        </span>
      )}
    </>
  );

  return isButton ? (
    // biome-ignore lint/a11y/useSemanticElements: a button element can't run on over the lines of a text.
    <a {...attributes} role="button" onKeyDown={handleKeyDown}>
      {content}
    </a>
  ) : (
    <a {...attributes} href={anchorHref} target={target} rel={rel}>
      {content}
    </a>
  );
}

/**
 * Looked up before fontSize, so an info link asked to be heading-l still gets body-s. The
 * component reads this only while rendering, when the module has long been evaluated, so it can
 * stand below it.
 */
const fixedSizes: Readonly<Record<string, string>> = {
  info: 'body-s',
  'kelvraui-value-large': 'display-l',
};

/** These never look like a button, also when they act as one. */
const plainVariants: readonly string[] = ['top-navigation', 'link', 'recovery'];

/** Tells the funnel around the link that its user looks for help or leaves. */
function useInteractionReport(funnelValue: string) {
  const getFunnelPlace = useFunnelPlace();
  return (event: 'helpPanelInteracted' | 'externalLinkInteracted') => {
    // Asked for at the moment of the event and not during rendering, so the report carries the
    // place as it is then.
    const place = getFunnelPlace();
    // Outside a funnel there is no place, and nothing is reported.
    if (place) funnelEvents[event]({ ...place, elementSelector: funnelValueSelector(funnelValue) });
  };
}
