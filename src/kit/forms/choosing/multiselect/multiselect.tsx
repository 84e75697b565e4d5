/*
 * Joins the select's trigger and list to a selection of many options, shown as tokens below the
 * trigger or as names within it. The public component registers itself, adds analytics attributes
 * and hands its props to the internal one, which does the work. No selection is stored here: a
 * choice in the list or a dismissed token computes a new array, emits it through `onChange`, and
 * shows only once the owner passes it back as `selectedOptions`.
 */
import { useRef } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { type Focusable, useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import {
  getExternalProps,
  type InternalRootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import type { SelectOption, SelectOptionGroup } from '../options/option-model';
import { type BaseSelectProps, SelectBody } from '../select/select-body';
import { SELECT_TRIGGER_SELECTOR } from '../select/select-trigger';
import { InternalTokenGroup } from '../tokens/token-group';
import styles from './multiselect.module.css';
import { toggleSelection } from './toggle-selection';

export interface MultiselectProps<Option extends SelectOption = SelectOption>
  extends BaseSelectProps<Option> {
  /** The owner keeps them. The tokens stand in their order. */
  selectedOptions?: readonly Option[];
  /** The list stays open after a choice. */
  keepOpen?: boolean;
  /**
   * Leaves out only the tokens below the trigger; with `inlineTokens` the names within it still
   * appear.
   */
  hideTokens?: boolean;
  /** Shows the selection within the trigger instead of below it. */
  inlineTokens?: boolean;
  /** How many tokens are shown until the user asks for all. */
  tokenLimit?: number;
  i18nStrings?: { tokenLimitShowFewer?: string; tokenLimitShowMore?: string };
  tokenLimitShowFewerAriaLabel?: string;
  tokenLimitShowMoreAriaLabel?: string;
  /** Names the button that dismisses a token. */
  deselectAriaLabel?: (option: Option) => string;
  /**
   * The detail holds the whole new selection, not just what was added or removed.
   */
  onChange?: ComponentEventHandler<{ selectedOptions: Option[] }>;
}

/** Lets the user tick any number of options, and shows them as tokens. */
export function Multiselect<Option extends SelectOption = SelectOption>(props: MultiselectProps<Option>) {
  const { autoFocus, expandToViewport, tokenLimit, virtualScroll } = props;
  // These defaults feed the registration and the count for analytics. The internal component is
  // given the props instead and sets its own defaults for `keepOpen` and `hideTokens`, so a
  // changed default must be changed in both places.
  const { filteringType = 'none', hideTokens = false, keepOpen = true, selectedOptions = [] } = props;
  const registration = useComponentRegistration('Multiselect', {
    props: { autoFocus, expandToViewport, filteringType, hideTokens, keepOpen, tokenLimit, virtualScroll },
  });
  return (
    <InternalMultiselect
      {...getExternalProps(props)}
      {...registration}
      {...analyticsMetadataAttributes({
        component: {
          name: 'kelvraui.Multiselect',
          label: SELECT_TRIGGER_SELECTOR,
          properties: {
            disabled: String(Boolean(props.disabled)),
            selectedOptionsCount: String(selectedOptions.length),
          },
        },
      })}
    />
  );
}
setDisplayName(Multiselect, 'Multiselect');

export function InternalMultiselect<Option extends SelectOption = SelectOption>({
  ref,
  selectedOptions = [],
  keepOpen = true,
  hideTokens = false,
  inlineTokens = false,
  onChange,
  ...props
}: MultiselectProps<Option> & InternalRootProps) {
  const i18n = useKitI18n('multiselect');
  const trigger = useRef<Focusable>(null);
  const hasSelection = selectedOptions.length > 0;

  // A token is disabled if the whole control or its own option is. For the dismiss label's format,
  // an option without a label supplies an empty string, not its value.
  const toToken = (option: Option) => ({
    ...option,
    disabled: props.disabled || option.disabled,
    dismissLabel: i18n('deselectAriaLabel', props.deselectAriaLabel?.(option), (format) =>
      format({ option__label: option.label ?? '' }),
    ),
  });
  // Goes by position rather than value, which works because the tokens are mapped from
  // `selectedOptions` in the same order. Dismissing index 1 of a, b, c emits a, c.
  function dismiss(itemIndex: number) {
    emitEvent(onChange, { selectedOptions: selectedOptions.filter((_, index) => index !== itemIndex) });
    // The button that was pressed goes away with its token, so focus is put on the trigger instead
    // of being lost.
    trigger.current?.focus();
  }

  return (
    <SelectBody
      {...props}
      ref={useMergeRefs(trigger, ref)}
      multiple
      keepOpen={keepOpen}
      selectedOptions={selectedOptions}
      onChoose={(option, shownEntries) => {
        // The list can also report the header of a group; `toggleSelection` tells the two apart by
        // the `options` key.
        const chosen = option as Option | SelectOptionGroup<Option>;
        // The shown rows limit what a header stands for. If a group has a, b and c, the filter
        // hides c, and a and c are selected, choosing the header emits c, a, b. Choosing it again
        // emits c alone, so a hidden choice is never dropped.
        emitEvent(onChange, { selectedOptions: toggleSelection(selectedOptions, chosen, shownEntries) });
      }}
      triggerContent={inlineTokens && hasSelection && <InlineTokens options={selectedOptions} />}
    >
      {!hideTokens && !inlineTokens && hasSelection && (
        <InternalTokenGroup
          className={styles.tokens}
          items={selectedOptions.map(toToken)}
          limit={props.tokenLimit}
          i18nStrings={{
            limitShowFewer: props.i18nStrings?.tokenLimitShowFewer,
            limitShowMore: props.i18nStrings?.tokenLimitShowMore,
          }}
          limitShowFewerAriaLabel={props.tokenLimitShowFewerAriaLabel}
          limitShowMoreAriaLabel={props.tokenLimitShowMoreAriaLabel}
          disableOuterPadding
          readOnly={props.readOnly}
          onDismiss={({ detail }) => dismiss(detail.itemIndex)}
          __leavesFocus
        />
      )}
    </SelectBody>
  );
}

/** More than fit into the widest trigger. */
const MAX_INLINE_TOKENS = 30;

/** The line is cut off at its end, so the count tells how many there are. */
function InlineTokens({ options }: { options: readonly SelectOption[] }) {
  // The count is taken from all options, not from the slice: 45 selected ones render 30 names
  // followed by (45).
  return (
    <span className={styles.inline}>
      <span className={styles['inline-tokens']}>
        {options.slice(0, MAX_INLINE_TOKENS).map(({ value, label }) => (
          <span key={value} className={styles['inline-token']}>
            {/* The blank isn't seen, but parts the names where they are read out. */}
            {`${label || value} `}
          </span>
        ))}
      </span>
      ({options.length})
    </span>
  );
}
