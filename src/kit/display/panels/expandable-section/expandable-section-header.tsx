/*
 * Draws the clickable header of an expandable section in one of three forms, chosen by variant and
 * by whether there is a heading text. All three share the helpers at the end, which supply the
 * ARIA state, the keyboard handling and the click handling, and each way of toggling ends in
 * onToggle. No state is kept here: expanded and the ids come from the section, whose content
 * refers back to the trigger id for its name. Each form therefore has to put that id on an element
 * that holds the visible label.
 */
import { clsx } from 'clsx';
import type { ElementType, KeyboardEvent, MouseEvent, ReactNode } from 'react';
import { isOwnEvent } from '#src/kit/core/dom/nodes';
import { KeyCodes } from '#src/kit/core/events/keys';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { InternalIcon } from '../../icon/icon';
import { HeaderDescription, InternalHeader } from '../header/header';
import styles from './expandable-section.module.css';
import { SECTION_VARIANTS, type SectionVariant } from './section-variants';

export interface SectionHeaderContent {
  /** The heading. The description, the counter, the info and the actions go with it. */
  headerText?: ReactNode;
  /** In place of a heading: content that is one button as a whole. */
  header?: ReactNode;
  headerDescription?: ReactNode;
  headerCounter?: string;
  headerInfo?: ReactNode;
  headerActions?: ReactNode;
  headingTagOverride?: ElementType;
  /** Names the trigger and the content in place of the heading. */
  headerAriaLabel?: string;
}

interface HeaderProps extends SectionHeaderContent {
  variant: SectionVariant;
  expanded: boolean;
  /** The description has an id only where one is shown. */
  ids: { content: string; trigger: string; description: string | undefined };
  onToggle(): void;
}

export function ExpandableSectionHeader(props: HeaderProps) {
  // The order matters: a navigation section takes this form even with a headerText, which its
  // header shows in place of header.
  if (props.variant === 'navigation') return <ExpandableSectionNavigationHeader {...props} />;
  if (props.headerText || props.variant === 'inline') return <ExpandableSectionHeadingHeader {...props} />;
  return <ExpandableSectionButtonHeader {...props} />;
}

function ExpandableSectionButtonHeader(props: HeaderProps) {
  return (
    <div
      id={props.ids.trigger}
      {...getTriggerAttributes(props)}
      {...getButtonBehaviour(props)}
      {...getClickAttributes(props)}
      className={clsx(styles.header, styles.trigger, styles['click-target'])}
    >
      <Caret {...props} />
      <div className={styles.label}>{props.header}</div>
    </div>
  );
}

/** The text stays outside the button, as it is usually a link. */
function ExpandableSectionNavigationHeader(props: HeaderProps) {
  // A native button turns Enter and Space into clicks by itself. Adding getButtonBehaviour here
  // would make Enter toggle twice.
  const { ids, headerAriaLabel } = props;
  return (
    <div id={ids.trigger} className={styles.header}>
      <button
        type="button"
        aria-labelledby={headerAriaLabel ? undefined : ids.trigger}
        {...getTriggerAttributes(props)}
        {...getClickAttributes(props)}
        className={clsx(styles.trigger, styles['caret-button'])}
      >
        <Caret {...props} />
      </button>
      <div className={styles.label}>{props.headerText || props.header}</div>
    </div>
  );
}

function ExpandableSectionHeadingHeader(props: HeaderProps) {
  const { ids, headerInfo, headingTagOverride } = props;
  const { isContainer, hasActions } = SECTION_VARIANTS[props.variant];
  // Becomes false for a variant without actions, so a footer section neither renders them nor
  // narrows its click target for them.
  const actions = hasActions && props.headerActions;
  // The id decides whether there is a description at all, so aria-describedby never points to an
  // element that isn't rendered.
  const description = ids.description && <span id={ids.description}>{props.headerDescription}</span>;

  // As much of the header takes the click as has nothing else to offer.
  let clickTarget = 'header';
  // A container with actions reacts on the trigger alone, so that a click on a button beside it
  // doesn't toggle the section. With only a description, a container still reacts on its whole
  // header, but a default section just on its heading.
  if (hasActions && (headerInfo || actions)) clickTarget = 'trigger';
  else if (description && !isContainer) clickTarget = 'heading';
  // Exactly one part gets the click attributes. If nested parts both had them, one click could
  // reach two handlers.
  const getPart = (part: string) => ({
    ...(part === clickTarget && getClickAttributes(props)),
    className: clsx(styles[part], part === clickTarget && styles['click-target']),
  });

  const trigger = (
    // biome-ignore lint/a11y/useAriaPropsSupportedByRole: its role is among the attributes.
    <span
      aria-labelledby={description && !props.headerAriaLabel ? ids.trigger : undefined}
      aria-describedby={ids.description}
      {...getTriggerAttributes(props)}
      {...getButtonBehaviour(props)}
      {...getPart('trigger')}
    >
      <Caret {...props} />
      <span id={ids.trigger} className={styles.label}>
        {props.headerText}
      </span>
    </span>
  );

  if (isContainer) {
    // The class name is built again from the part's own, because a className after the spread
    // replaces the spread one.
    const header = getPart('header');
    return (
      <div {...header} className={clsx(header.className, styles.hanging)}>
        <InternalHeader
          variant="h2"
          description={description}
          counter={props.headerCounter}
          info={headerInfo}
          actions={actions}
          headingTagOverride={headingTagOverride}
        >
          {trigger}
        </InternalHeader>
      </div>
    );
  }
  // Outside a container the header is no heading for assistive technology unless
  // headingTagOverride makes it one.
  const Heading = headingTagOverride ?? 'div';
  return (
    <div {...getPart('header')}>
      <div className={styles.row}>
        <Heading {...getPart('heading')}>{trigger}</Heading>
        {actions}
      </div>
      <HeaderDescription variantOverride="h3">{description}</HeaderDescription>
    </div>
  );
}

function Caret({ variant, expanded }: HeaderProps) {
  return (
    <InternalIcon
      name="caret-down-filled"
      size={SECTION_VARIANTS[variant].isContainer ? 'medium' : 'normal'}
      className={clsx(styles.icon, expanded && styles.expanded)}
    />
  );
}

function getTriggerAttributes({ headerAriaLabel, ids, expanded }: HeaderProps) {
  return { 'aria-label': headerAriaLabel, 'aria-controls': ids.content, 'aria-expanded': expanded };
}

/**
 * Gives an element that is no native button the keyboard behaviour of one. It must be paired with
 * getClickAttributes, as it handles no clicks.
 */
function getButtonBehaviour({ onToggle }: HeaderProps) {
  return {
    role: 'button',
    tabIndex: 0,
    onKeyDown(event: KeyboardEvent) {
      // Or the space key would scroll the page.
      if (event.keyCode === KeyCodes.space && isOwnEvent(event)) event.preventDefault();
    },
    // Toggling waits for the key's release, so a key held down toggles once and not with each
    // repeat.
    onKeyUp(event: KeyboardEvent) {
      const isActivation = event.keyCode === KeyCodes.enter || event.keyCode === KeyCodes.space;
      if (isActivation && isOwnEvent(event)) onToggle();
    },
  };
}

/**
 * The metadata reports the state that the click leads to: a collapsed section carries "true".
 */
function getClickAttributes({ expanded, onToggle }: HeaderProps) {
  return {
    onClick: (event: MouseEvent) => isOwnEvent(event) && onToggle(),
    ...analyticsMetadataAttributes({
      action: 'expand',
      detail: { label: { rootSelector: `.${styles.root}` }, expanded: `${!expanded}` },
    }),
  };
}
