/*
 * Draws the rows of the overflow menu as buttons, submenu triggers or links, all with the same
 * inner layout of icon, text and icon. The controls hold no menu state: what a click does comes
 * from the caller, and the ref lets the caller focus a row. A link with no address still renders
 * an anchor but is given the role and keys of a button.
 */
import { clsx } from 'clsx';
import { type KeyboardEvent, type MouseEvent, type ReactNode, type Ref, useRef } from 'react';
import { KeyCodes } from '#src/kit/core/events/keys';
import { assertSafeHref, useAnchorHref } from '#src/kit/core/events/safe-href';
import { type Focusable, useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { InternalIcon } from '#src/kit/display/icon/icon';
import styles from './overflow-menu.module.css';

interface ControlProps {
  ref?: Ref<Focusable>;
  /**
   * May be false, as callers write a condition before the icon; then no icon element is rendered.
   */
  startIcon?: ReactNode;
  endIcon?: ReactNode;
  testId?: string;
  disabled?: boolean;
  onClick(event: MouseEvent): void;
  children?: ReactNode;
}

/**
 * The icons and the text stay together in the rest props and go on to ControlContent.
 */
export function OverflowMenuButton({ ref, testId, disabled, onClick, ...content }: ControlProps) {
  return (
    <button
      ref={ref as Ref<HTMLButtonElement>}
      type="button"
      className={styles.control}
      data-testid={testId}
      disabled={disabled}
      onClick={onClick}
    >
      <ControlContent {...content} />
    </button>
  );
}

/** Opens a menu of its own. */
export function OverflowMenuDropdownTrigger(props: ControlProps) {
  // The arrow is set after the props, so it replaces an endIcon from the caller.
  return <OverflowMenuButton {...props} endIcon={<InternalIcon name="angle-right" />} />;
}

interface LinkProps extends ControlProps {
  href?: string;
  target?: string;
  /**
   * Left out, it becomes noopener noreferrer whenever the target is _blank, whether given or
   * following from external. Each default reads the one before it, so external, target and rel
   * must be destructured in that order.
   */
  rel?: string;
  external?: boolean;
  /** Where it stands: the entries of a menu are set in lighter type. */
  context?: 'dropdown-menu';
}

/** Without an address it is a button. */
export function OverflowMenuLink({
  ref,
  href,
  external = false,
  target = external ? '_blank' : undefined,
  rel = target === '_blank' ? 'noopener noreferrer' : undefined,
  context,
  testId,
  disabled = false,
  onClick,
  ...content
}: LinkProps) {
  // The address is checked on each render, before the anchor is built from it.
  assertSafeHref('TopNavigation', href);
  const anchor = useRef<HTMLAnchorElement>(null);
  const isButton = !href;

  // An anchor without an address doesn't react to Enter or Space by itself. The key is turned into
  // a click, so onClick runs as for the mouse, and preventing the default keeps Space from
  // scrolling the page.
  function clickByKey(event: KeyboardEvent<HTMLElement>) {
    if (event.keyCode !== KeyCodes.enter && event.keyCode !== KeyCodes.space) return;
    event.preventDefault();
    event.currentTarget.click();
  }

  // A disabled row loses its address and its click handler but keeps its tab stop, so it can still
  // be reached and announced as disabled.
  return (
    <a
      ref={useMergeRefs<HTMLAnchorElement>(anchor, ref as Ref<HTMLAnchorElement>)}
      href={useAnchorHref(anchor, disabled ? undefined : href)}
      target={target}
      rel={rel}
      role={isButton ? 'button' : undefined}
      tabIndex={0}
      aria-disabled={disabled || undefined}
      className={clsx(styles.control, context && styles[`context-${context}`], disabled && styles.disabled)}
      data-testid={testId}
      onClick={disabled ? undefined : onClick}
      onKeyDown={isButton ? clickByKey : undefined}
    >
      <ControlContent {...content} />
    </a>
  );
}

function ControlContent({ startIcon, endIcon, children }: Omit<ControlProps, 'onClick'>) {
  return (
    <>
      {startIcon && <span className={styles.icon}>{startIcon}</span>}
      <span className={styles.text}>{children}</span>
      {endIcon && <span className={styles.icon}>{endIcon}</span>}
    </>
  );
}

/** Stands after the text of a link that opens a new tab. */
export function ExternalIcon({ ariaLabel }: { ariaLabel: string | undefined }) {
  // With a label the icon is exposed as a named image; without one the span gets neither role nor
  // name. The leading space keeps the icon apart from the text.
  return (
    <>
      {' '}
      <span {...(ariaLabel && { role: 'img', 'aria-label': ariaLabel })}>
        <InternalIcon name="external" />
      </span>
    </>
  );
}
