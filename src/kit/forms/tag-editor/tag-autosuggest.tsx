import { type Ref, type RefObject, useRef, useState } from 'react';
import { makeCancellablePromise, PromiseCancelledSignal } from '#src/kit/core/events/cancellable-promise';
import { type AutosuggestProps, InternalAutosuggest } from '../choosing/autosuggest/autosuggest';
import type { SelectOption } from '../choosing/options/option-model';
import type { SelectableText } from '../text/text-control';

/** A longer list helps nobody: the user is asked to type more instead. */
const SUGGESTION_LIMIT = 200;

type PassedProps = Pick<
  AutosuggestProps,
  | 'value'
  | 'readOnly'
  | 'placeholder'
  | 'enteredTextLabel'
  | 'clearAriaLabel'
  | 'loadingText'
  | 'errorText'
  | 'onChange'
  | 'onBlur'
>;

interface TagAutosuggestProps extends PassedProps {
  ref?: Ref<SelectableText>;
  /** Shown until suggestions have been asked for. */
  initialOptions?: readonly SelectOption[];
  /** What the suggestions depend on besides the text. */
  filteringKey?: string;
  /** The latest answer to any of the fields that share it. */
  sharedOptions?: RefObject<readonly SelectOption[]>;
  /** Gives nothing when there is nobody to ask. */
  request: (text: string) => Promise<readonly string[]> | undefined;
  suggestionText?: string;
  tooManySuggestionText?: string;
}

/** A text field that asks its owner what to suggest, once for each text. */
export function TagAutosuggest({
  initialOptions,
  filteringKey,
  sharedOptions,
  request,
  suggestionText,
  tooManySuggestionText,
  ...props
}: TagAutosuggestProps) {
  const [loadedOptions, setLoadedOptions] = useState<readonly SelectOption[]>();
  const [status, setStatus] = useState<'loading' | 'error' | 'finished'>('finished');
  const last = useRef<{ filteringKey?: string; text?: string; cancel?: () => void }>({});

  async function load(text: string) {
    const former = last.current;
    if (former.text === text && former.filteringKey === filteringKey) return;
    const given = request(text);
    if (!given) return;
    former.cancel?.();
    const { promise, cancel } = makeCancellablePromise(given);
    last.current = { filteringKey, text, cancel };
    setStatus('loading');
    if (former.filteringKey !== filteringKey) setLoadedOptions([]);
    else if (!text && sharedOptions?.current.length) setLoadedOptions(sharedOptions.current);

    try {
      const options = (await promise).map((value) => ({ value }));
      if (sharedOptions) sharedOptions.current = options;
      setLoadedOptions(options);
      setStatus('finished');
    } catch (error) {
      if (!(error instanceof PromiseCancelledSignal)) setStatus('error');
    }
  }

  const options = loadedOptions ?? initialOptions ?? NO_OPTIONS;
  const hasTooMany = options.length >= SUGGESTION_LIMIT;
  return (
    <InternalAutosuggest
      {...props}
      options={hasTooMany ? NO_OPTIONS : options}
      empty={hasTooMany ? tooManySuggestionText : suggestionText}
      statusType={status}
      onFocus={() => void load('')}
      onLoadItems={({ detail }) => void load(detail.filteringText)}
    />
  );
}

const NO_OPTIONS: readonly SelectOption[] = [];
