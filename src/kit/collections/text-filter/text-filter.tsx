/*
 * Draws a search field whose text is controlled by its owner but shown optimistically. A key goes
 * through `change`, which puts the text in the field at once and tells the owner inside the same
 * transition, so a slow list can't hold up typing. When the transition ends, the field shows
 * whatever `filteringText` the owner has settled on. The public component adds registration and
 * analytics attributes, then leaves the rest to the internal one, which also passes the current
 * text to a surrounding table through context.
 */
import { clsx } from 'clsx';
import { type Ref, startTransition, useContext, useOptimistic, useRef } from 'react';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { type Focusable, useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalInput } from '#src/kit/forms/text/input/input';
import { TableComponentsContext } from '../table-components-context';
import styles from './text-filter.module.css';
import { TextFilterCounter } from './text-filter-counter';

export interface TextFilterProps extends RootProps {
  ref?: Ref<Focusable>;
  filteringText: string;
  filteringPlaceholder?: string;
  filteringAriaLabel?: string;
  filteringClearAriaLabel?: string;
  /** The number of matches in words; shown while there is a text. */
  countText?: string;
  disabled?: boolean;
  controlId?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  /** Called in a transition: what the owner draws in answer gives way to the next key. */
  onChange?: ComponentEventHandler<{ filteringText: string }>;
  /** Called when the user has paused typing. */
  onDelayedChange?: ComponentEventHandler<{ filteringText: string }>;
}

export function TextFilter(props: TextFilterProps) {
  const registration = useComponentRegistration('TextFilter');
  // The value is written as a string, so a missing `disabled` is reported as "false" rather than
  // left out.
  const properties = { disabled: `${Boolean(props.disabled)}` };
  return (
    <InternalTextFilter
      {...props}
      {...registration}
      {...analyticsMetadataAttributes({
        component: { name: 'kelvraui.TextFilter', label: 'input', properties },
      })}
    />
  );
}
setDisplayName(TextFilter, 'TextFilter');

export function InternalTextFilter({
  ref,
  filteringText,
  countText,
  disabled,
  onChange,
  onDelayedChange,
  __internalRootRef,
  ...props
}: TextFilterProps & InternalRootProps) {
  const table = useContext(TableComponentsContext);
  // This writes to the shared context object while rendering instead of setting state, so it
  // doesn't itself make the table render again. It passes on the owner's text, not the one being
  // typed.
  if (table) table.filter = { filterText: filteringText };

  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  // The counter's element and the field's description share this id, which is how a screen reader
  // ties the count to the field.
  const countId = usePrefixedId('text-filter-search-results');
  // The field runs ahead of its owner, so that a key draws nothing else, however long the list is.
  const [typedText, showTyped] = useOptimistic(filteringText);
  // Both texts are needed because they differ during a transition. After the first key `typedText`
  // is "p" while `filteringText` is still empty, so no outdated count appears; after clearing,
  // `typedText` is empty first and the count goes at once.
  const showsCount = Boolean(filteringText && typedText && countText && !disabled);

  // Both calls belong in one transition: React keeps an optimistic value just as long as the
  // transition that set it, and the owner's state updates become interruptible by being made in
  // it.
  function change(text: string) {
    startTransition(() => {
      showTyped(text);
      emitEvent(onChange, { filteringText: text });
    });
  }

  return (
    <div {...pickRootProps(props)} ref={__internalRootRef} className={clsx(props.className, styles.root)}>
      <InternalInput
        __inheritFormFieldProps
        ref={input}
        className={styles.input}
        type="search"
        autoComplete={false}
        value={typedText}
        disabled={disabled}
        placeholder={props.filteringPlaceholder}
        controlId={props.controlId}
        clearAriaLabel={props.filteringClearAriaLabel}
        ariaLabel={props.filteringAriaLabel}
        ariaLabelledby={props.ariaLabelledby}
        ariaDescribedby={joinStrings(showsCount ? countId : undefined, props.ariaDescribedby)}
        onChange={({ detail }) => change(detail.value)}
        __onDelayedInput={({ detail }) => emitEvent(onDelayedChange, { filteringText: detail.value })}
      />
      {showsCount && <TextFilterCounter id={countId}>{countText}</TextFilterCounter>}
    </div>
  );
}
