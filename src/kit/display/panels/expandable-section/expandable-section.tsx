/*
 * Joins a toggling header and its content into one section, drawn either as a plain element or as
 * a container that counts as a funnel substep. The public component registers itself and passes
 * everything on to the internal one, which holds the expanded state, derives the ids that tie
 * header and content together and builds both. The header reports a toggle, the state changes or
 * the owner is asked, and the new value reaches the header, the content's visibility and the
 * analytics metadata in the same render.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { AnalyticsFunnelSubStep } from '#src/kit/core/funnel/analytics-funnel-sub-step';
import { useControlledState } from '#src/kit/core/hooks/use-controlled-state';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { KitTransition } from '#src/kit/core/overlay/kit-transition';
import {
  analyticsLabelAttribute,
  analyticsMetadataAttributes,
  mergeAnalyticsMetadata,
} from '#src/kit/core/registration/analytics-metadata';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalContainerAsSubstep } from '../container/container';
import styles from './expandable-section.module.css';
import { ExpandableSectionHeader, type SectionHeaderContent } from './expandable-section-header';
import { SECTION_VARIANTS, type SectionVariant } from './section-variants';

export interface ExpandableSectionProps extends RootProps, SectionHeaderContent {
  variant?: SectionVariant;
  expanded?: boolean;
  /** For a section that keeps its state itself. */
  defaultExpanded?: boolean;
  disableContentPaddings?: boolean;
  children?: ReactNode;
  analyticsMetadata?: { instanceIdentifier?: string };
  onChange?: ComponentEventHandler<{ expanded: boolean }>;
}

export function ExpandableSection({ variant = 'default', ...props }: ExpandableSectionProps) {
  const { disableContentPaddings, headingTagOverride } = props;
  // Only whether there is an instance identifier is registered, not the identifier itself.
  const registration = useComponentRegistration('ExpandableSection', {
    props: { disableContentPaddings, headingTagOverride, variant },
    metadata: { hasInstanceIdentifier: Boolean(mergeAnalyticsMetadata(props).instanceIdentifier) },
  });
  return (
    <InternalExpandableSection
      variant={variant}
      {...props}
      {...registration}
      __injectAnalyticsComponentMetadata
    />
  );
}
setDisplayName(ExpandableSection, 'ExpandableSection');

interface InternalExpandableSectionProps extends ExpandableSectionProps, InternalRootProps {
  __injectAnalyticsComponentMetadata?: boolean;
}

/**
 * The transition's timeout in milliseconds. Until its state is "entered" the content carries the
 * content-enter class.
 */
const ENTERING_MS = 30;

export function InternalExpandableSection({ variant = 'default', ...props }: InternalExpandableSectionProps) {
  const { onChange, headerAriaLabel, __internalRootRef } = props;
  const [expanded, setExpanded] = useControlledState(
    props.expanded,
    onChange,
    props.defaultExpanded ?? false,
    {
      componentName: 'ExpandableSection',
      controlledProp: 'expanded',
      changeHandler: 'onChange',
    },
  );
  const { isContainer, hasDescription } = SECTION_VARIANTS[variant];
  const contentId = usePrefixedId();
  // A description needs a heading to belong to. A stacked section with only header content gets no
  // description id, and so no aria-describedby either. An inline section is always drawn with the
  // heading form, so it needs no headerText here.
  const showsDescription =
    hasDescription && props.headerDescription && (props.headerText || variant === 'inline');
  const ids = {
    content: contentId,
    trigger: `${contentId}-trigger`,
    description: showsDescription ? `${contentId}-description` : undefined,
  };

  // Both calls use the value of the current render: a collapsed section emits expanded as true.
  // Where the owner controls the section, it stays collapsed until the owner passes the new value.
  function toggle() {
    setExpanded(!expanded);
    emitEvent(onChange, { expanded: !expanded });
  }

  const header = (
    <ExpandableSectionHeader {...props} variant={variant} ids={ids} expanded={expanded} onToggle={toggle} />
  );
  // Collapsed content stays mounted, so that nothing typed into it is lost.
  const content = (
    <KitTransition in={expanded} exit={false} timeout={ENTERING_MS}>
      {(state, ref) => (
        // biome-ignore lint/a11y/useSemanticElements: it groups any content, not the fields of a form.
        <div
          ref={ref}
          id={ids.content}
          role="group"
          aria-label={headerAriaLabel}
          aria-labelledby={headerAriaLabel ? undefined : ids.trigger}
          aria-describedby={ids.description}
          hidden={!expanded}
          className={clsx(styles.content, state !== 'entered' && styles['content-enter'])}
        >
          {props.children}
        </div>
      )}
    </KitTransition>
  );
  // The class name comes last because the picked root props may hold the caller's, which is joined
  // here with the section's own. Both container variants share the container class, while the
  // others have a class named after themselves.
  const rootProps = {
    ...pickRootProps(props),
    ...(props.__injectAnalyticsComponentMetadata &&
      analyticsMetadataAttributes({
        component: {
          name: 'kelvraui.ExpandableSection',
          label: { root: 'self' },
          properties: { variant, expanded: `${expanded}` },
        },
      })),
    className: clsx(props.className, styles.root, styles[isContainer ? 'container' : variant]),
  };

  // The root props, header and content are the same in both branches, so a change to them affects
  // plain sections and containers alike.
  if (!isContainer) {
    return (
      <div {...rootProps} {...analyticsLabelAttribute(`.${styles.label}`)} ref={__internalRootRef}>
        {header}
        {content}
      </div>
    );
  }
  // The header brings its own spacing, so the container's header paddings are off. Content
  // paddings are dropped while collapsed, whatever disableContentPaddings says.
  return (
    <AnalyticsFunnelSubStep>
      <InternalContainerAsSubstep
        {...rootProps}
        variant={variant === 'stacked' ? 'stacked' : 'default'}
        header={header}
        disableHeaderPaddings
        disableContentPaddings={props.disableContentPaddings || !expanded}
        __hiddenContent={!expanded}
        __internalRootRef={__internalRootRef}
      >
        {content}
      </InternalContainerAsSubstep>
    </AnalyticsFunnelSubStep>
  );
}
