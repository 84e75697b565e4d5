/*
 * Draws the kit's button, as a `<button>` or, given an `href`, as an `<a>`. The public `Button`
 * settles the defaults, registers itself and hands named props to `InternalButton`, which other
 * kit components can use directly for more control. That one derives a few flags from its props,
 * such as `isLink`, `isInactive` and `hasText`, and builds one set of attributes and one content
 * for both elements. Clicks pass through `handleClick`, which stops them while the button is
 * inactive and otherwise tells the owner and then the surrounding context. Loading buttons are
 * also counted in the funnel context.
 */
import { clsx } from 'clsx';
import {
  type HTMLAttributes,
  type MouseEvent,
  type ReactNode,
  type Ref,
  useContext,
  useEffect,
  useRef,
} from 'react';
import { ButtonTriggerContext } from '#src/kit/core/contexts/button-trigger';
import { FunnelContext } from '#src/kit/core/contexts/funnel';
import { getRenderedText } from '#src/kit/core/dom/page-text';
import { type ComponentEventHandler, emitCancelableEvent } from '#src/kit/core/events/component-event';
import { isPlainPrimaryClick } from '#src/kit/core/events/keys';
import { assertSafeHref, useAnchorHref } from '#src/kit/core/events/safe-href';
import { useRovingFocus } from '#src/kit/core/focus/roving-focus';
import { type Focusable, useFocusForwarding, useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useRenderMarks } from '#src/kit/core/hooks/use-render-marks';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import {
  type AnalyticsMetadata,
  analyticsMetadataAttributes,
} from '#src/kit/core/registration/analytics-metadata';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import sheet from './button.module.css';
import {
  type ButtonIconProps,
  ButtonLeftIcon,
  ButtonRightIcon,
  type InternalButtonIconProps,
} from './button-icons';
import { useDisabledReason } from './use-disabled-reason';

export interface ButtonProps extends RootProps, ButtonIconProps {
  ref?: Ref<Focusable>;
  children?: ReactNode;
  /** Announced while the button is loading. */
  loadingText?: string;
  disabled?: boolean;
  /** Explains why a "normal" or "primary" button is disabled. */
  disabledReason?: string;
  wrapText?: boolean;
  fullWidth?: boolean;
  /** Makes the button a link. */
  href?: string;
  target?: string;
  rel?: string;
  download?: string;
  /** "none" keeps the button from submitting the form around it. */
  formAction?: 'submit' | 'none';
  /** The id of the button's form, where that isn't around it. */
  form?: string;
  ariaLabel?: string;
  ariaDescribedby?: string;
  ariaExpanded?: boolean;
  ariaControls?: string;
  onClick?: ComponentEventHandler<object>;
  /** Called when a plain click follows the link, unless the event is prevented. */
  onFollow?: ComponentEventHandler<{ href?: string; target?: string }>;
}

export function Button({
  variant = 'normal',
  iconAlign = 'left',
  loading = false,
  disabled = false,
  wrapText = true,
  formAction = 'submit',
  ...props
}: ButtonProps) {
  const { fullWidth, iconName, rel, target } = props;
  const registration = useComponentRegistration('Button', {
    props: { formAction, fullWidth, iconAlign, iconName, rel, target, variant, wrapText },
  });
  // Props are handed on by name, so that internal ones and unknown attributes stop here.
  // `pickRootProps` lets through what may reach the element, such as the id, the class and data
  // attributes.
  return (
    <InternalButton
      {...pickRootProps(props)}
      {...registration}
      ref={props.ref}
      variant={variant}
      iconName={iconName}
      iconUrl={props.iconUrl}
      iconSvg={props.iconSvg}
      iconAlt={props.iconAlt}
      iconAlign={iconAlign}
      loading={loading}
      loadingText={props.loadingText}
      disabled={disabled}
      disabledReason={props.disabledReason}
      wrapText={wrapText}
      fullWidth={fullWidth}
      href={props.href}
      target={target}
      rel={rel}
      download={props.download}
      formAction={formAction}
      form={props.form}
      ariaLabel={props.ariaLabel}
      ariaDescribedby={props.ariaDescribedby}
      ariaExpanded={props.ariaExpanded}
      ariaControls={props.ariaControls}
      onClick={props.onClick}
      onFollow={props.onFollow}
      __injectAnalyticsComponentMetadata
    >
      {props.children}
    </InternalButton>
  );
}
setDisplayName(Button, 'Button');

/**
 * Native attributes that share a name with one of the button's props, such as `onClick`, are left
 * out, so that the kit's own type for them holds.
 */
type NativeAttributes = Omit<HTMLAttributes<HTMLElement>, keyof ButtonProps>;

/** What only the kit's own components ask of a button. Attributes not named here reach the element as they are. */
export interface InternalButtonProps
  extends ButtonProps,
    InternalButtonIconProps,
    InternalRootProps,
    NativeAttributes {
  analyticsAction?: string;
  __nativeAttributes?: NativeAttributes & RootProps;
  /** Leaves the button in the tab order while it is disabled. */
  __focusable?: boolean;
  __title?: string;
  __emitPerformanceMarks?: boolean;
  /** Looks pressed, for as long as what it has opened is there. */
  __activated?: boolean;
  __injectAnalyticsComponentMetadata?: boolean;
}

/**
 * Children given to these variants aren't drawn, so such a button needs an `ariaLabel` or another
 * source for its name. The wide `string[]` type lets `includes` take any variant.
 */
const iconOnlyVariants: readonly string[] = ['icon', 'inline-icon', 'flashbar-icon', 'modal-dismiss'];

export function InternalButton({
  ref,
  children,
  className,
  variant = 'normal',
  iconName,
  iconUrl,
  iconSvg,
  iconAlt,
  iconAlign,
  badge,
  __iconClass,
  loading = false,
  loadingText,
  disabled = false,
  disabledReason,
  wrapText = true,
  fullWidth = false,
  href,
  target,
  rel = target === '_blank' ? 'noopener noreferrer' : undefined,
  download,
  formAction = 'submit',
  ariaLabel,
  ariaDescribedby,
  ariaExpanded,
  ariaControls,
  onClick,
  onFollow,
  analyticsAction = 'click',
  __nativeAttributes,
  __focusable = false,
  __title,
  __emitPerformanceMarks = true,
  __activated = false,
  __injectAnalyticsComponentMetadata = false,
  __internalRootRef,
  ...props
}: InternalButtonProps) {
  assertSafeHref('Button', href);
  // An empty `href` counts as none and gives a `<button>`.
  const isLink = Boolean(href);
  // Loading blocks the button just as disabling does, but only `disabled` can lead to the native
  // attribute further down.
  const isInactive = loading || disabled;
  const hasText = Boolean(children) && !iconOnlyVariants.includes(variant);
  const explainsItself = disabled && !isLink && (variant === 'normal' || variant === 'primary');

  const styles = useKitStyles(sheet);
  const { reduced } = useContext(KitBuildContext);
  const element = useRef<HTMLElement>(null);
  const elementRef = useMergeRefs(element, __internalRootRef);
  useFocusForwarding(ref, element);
  // Hooks must run on each render, so where no explanation is due the hook is called with
  // undefined and returns undefined, rather than being skipped.
  const reason = useDisabledReason(element, explainsItself ? disabledReason : undefined);
  const anchorHref = useAnchorHref(element, href);
  // An `<a>` has no disabled state of its own, so an inactive link is taken out of the tab order
  // by its index.
  const { tabIndex } = useRovingFocus(element, {
    tabIndex: isLink && isInactive ? -1 : __nativeAttributes?.tabIndex,
  });
  const markAttributes = useRenderMarks(
    'primaryButton',
    variant === 'primary' && __emitPerformanceMarks,
    element,
    () => ({ loading, disabled, text: getRenderedText(element.current) }),
    [loading, disabled],
  );
  useLoadingButtonCount(loading);
  const { onClick: reportClick } = useContext(ButtonTriggerContext);

  // Submitting the form and following the link are both the browser's default for a click, so
  // preventing that stops either one, and returning early keeps the handlers from being called.
  function handleClick(event: MouseEvent) {
    // A loading button, and a disabled one that can take the focus, are enabled to the browser.
    if (isInactive) return event.preventDefault();
    // A plain click calls `onFollow` first, then `onClick`, then the context. One with a modifier
    // key, which may open another tab or window, skips `onFollow` alone. Preventing the follow
    // event doesn't hold back the other two calls.
    if (isLink && isPlainPrimaryClick(event)) emitCancelableEvent(onFollow, { href, target }, event);
    emitCancelableEvent(onClick, {}, event);
    reportClick({ variant });
  }

  // A disabled button carries no action, while a loading one keeps it. The component part is added
  // only for the public button or on request, so that a button inside another kit component isn't
  // listed as one of its own.
  const analytics: AnalyticsMetadata = {
    ...(!disabled && { action: analyticsAction, detail: { label: { root: 'self' } } }),
    ...(__injectAnalyticsComponentMetadata && {
      component: {
        name: 'kelvraui.Button',
        label: { root: 'self' },
        properties: { variant, disabled: `${disabled}` },
      },
    }),
  };
  // Later entries win: passed attributes can replace the title and the ARIA ones above them, but
  // not the ref, the tab index, the class or the click handler, which come last. Without that
  // order a passed handler could get round the check for inactive buttons.
  const attributes = {
    title: __title,
    'aria-label': ariaLabel,
    'aria-describedby': ariaDescribedby,
    'aria-expanded': ariaExpanded,
    'aria-controls': ariaControls,
    ...props,
    ...__nativeAttributes,
    ...markAttributes,
    ...(!reduced && analyticsMetadataAttributes(analytics)),
    ref: elementRef,
    tabIndex,
    className: clsx(
      className,
      styles.button,
      styles[`variant-${variant}`],
      isInactive && styles.disabled,
      !wrapText && styles['button-no-wrap'],
      !hasText && styles['button-no-text'],
      __activated && styles.activated,
      hasText && fullWidth && styles['full-width'],
      isLink && styles.link,
    ),
    onClick: handleClick,
  };

  // Both sides get the same props, `iconAlign` and `loading` included, and settle for themselves
  // what to draw.
  const icon = { variant, iconName, iconUrl, iconSvg, iconAlt, iconAlign, loading, badge, __iconClass };
  const content = (
    <>
      <ButtonLeftIcon {...icon} />
      {hasText && <span className={clsx(styles.content, styles.text)}>{children}</span>}
      <ButtonRightIcon {...icon} />
    </>
  );
  // Browsers neither focus nor click a natively disabled button, so the attribute is held back
  // where people must still reach it. With `disabled` and a reason this is false, and
  // `aria-disabled` tells the state instead; with `disabled` alone it is true and `aria-disabled`
  // is left out, as the native attribute already says it.
  const isNativelyDisabled = disabled && !__focusable && !reason;

  return (
    <>
      {isLink ? (
        <a
          {...attributes}
          href={anchorHref}
          target={target}
          rel={rel}
          download={download}
          aria-disabled={isInactive || undefined}
        >
          {content}
        </a>
      ) : (
        <button
          {...attributes}
          {...reason?.attributes}
          type={formAction === 'none' ? 'button' : 'submit'}
          disabled={isNativelyDisabled}
          aria-disabled={(isInactive && !isNativelyDisabled) || undefined}
        >
          {content}
          {reason?.content}
        </button>
      )}
      {loading && loadingText && <LiveAnnouncer>{loadingText}</LiveAnnouncer>}
    </>
  );
}

/** A form's task counts as done only once no button in it is loading any more. */
export function useLoadingButtonCount(loading: boolean) {
  // The counter is one mutable object shared by the buttons under the same context. Changing it
  // renders nothing anew, so whoever needs the count has to read it.
  const { loadingButtonCount } = useContext(FunnelContext);
  useEffect(() => {
    if (!loading) return;
    loadingButtonCount.current += 1;
    // Runs when loading ends and also when the button is removed while loading, so each addition
    // is taken back once. A button that wasn't loading has returned above and takes nothing off.
    return () => {
      loadingButtonCount.current -= 1;
    };
  }, [loading, loadingButtonCount]);
}
