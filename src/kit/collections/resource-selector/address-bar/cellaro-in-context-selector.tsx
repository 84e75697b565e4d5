/*
 * Draws an address field, an optional version select and buttons for viewing and browsing, for a
 * resource that the parent owns. Every edit goes out through onChange together with an error text
 * and comes back as the resource prop. Local state covers only the interaction: whether the user
 * is typing, has left the address before, or is at the browse button. Typing holds the version
 * lookup back and leaving the field releases it; its result then fills the select and drives the
 * loading message.
 */
import { type Ref, useRef, useState } from 'react';
import { useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { type Focusable, useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { InternalStatusIndicator } from '#src/kit/display/status/status-indicator/status-indicator';
import { InternalBox } from '#src/kit/display/text/box/internal-box';
import { InternalSelect } from '#src/kit/forms/choosing/select/select';
import { InternalFormField } from '#src/kit/forms/field/form-field';
import { InternalInput } from '#src/kit/forms/text/input/input';
import type { FetchVersions, SelectableItemsType } from '../cellaro-store';
import { type CellaroTexts, useCellaroI18n } from '../cellaro-texts';
import { type CellaroResource, validateCellaroUri } from '../cellaro-uri';
import styles from './address-bar.module.css';
import { useCellaroVersions } from './use-cellaro-versions';

interface CellaroInContextSelectorProps {
  ref?: Ref<Focusable>;
  resource: CellaroResource;
  /**
   * The error text is undefined both for a valid address and while it is too early to complain, so
   * its absence doesn't prove that the address is valid.
   */
  onChange: (resource: CellaroResource, errorText: string | undefined) => void;
  onBrowse: () => void;
  selectableItemsTypes: readonly SelectableItemsType[];
  /**
   * Called with the bucket and path of the address, and only when 'versions' is among the
   * selectable types.
   */
  fetchVersions: FetchVersions;
  /** Where the resource can be looked at. */
  viewHref?: string;
  invalid?: boolean;
  inputPlaceholder?: string;
  inputAriaDescribedby?: string;
  i18nStrings?: CellaroTexts;
}

/** The address with its versions, and the buttons beside it. */
export function CellaroInContextSelector({
  ref,
  resource,
  onChange,
  selectableItemsTypes,
  viewHref,
  ...props
}: CellaroInContextSelectorProps) {
  const { texts, getText } = useCellaroI18n(props.i18nStrings);
  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  // Gates the select and the request alike: without versions the hook below gets no address and so
  // doesn't load.
  const hasVersions = selectableItemsTypes.includes('versions');

  // Only a finished address is worth a request, and only who has left the field wants to know of mistakes.
  const [isTyping, setIsTyping] = useState(false);
  // Set when the address is first left and not reset. From then on errors follow each keystroke
  // instead of waiting for the next blur.
  const [wasLeft, setWasLeft] = useState(false);
  // During typing the hook gets undefined, for which it reports no loading and no versions. The
  // select is therefore empty and disabled until the field is left.
  const { versions, loading } = useCellaroVersions(
    props.fetchVersions,
    hasVersions && !isTyping ? resource.uri : undefined,
  );
  // Leaving the address for this button begins to load, which must not take the button from under the hand.
  const [isAtBrowse, setIsAtBrowse] = useState(false);

  // The validator answers with the key of a text, or with nothing when it has no objection, and
  // then there is no error text either.
  function getErrorText(uri: string) {
    const key = validateCellaroUri(uri);
    return key && getText(key);
  }

  return (
    <div>
      <div className={styles.bar}>
        <InternalFormField className={styles.address} label={getText('inContextUriLabel')} stretch>
          <SearchInput
            ref={input}
            value={resource.uri}
            placeholder={props.inputPlaceholder ?? texts.inContextInputPlaceholder}
            clearAriaLabel={texts.inContextInputClearAriaLabel}
            ariaDescribedby={props.inputAriaDescribedby}
            invalid={props.invalid}
            onChange={(uri) => {
              // Withdraws the address from the version hook, so a request that is still running
              // for the former text is cancelled.
              setIsTyping(true);
              // The new resource has only a uri. The versionId is dropped on purpose, because a
              // version belongs to the object at the former address.
              onChange({ uri }, wasLeft ? getErrorText(uri) : undefined);
            }}
            onBlur={() => {
              // Hands the address back to the version hook on the next render, which is what
              // starts the request.
              setIsTyping(false);
              setWasLeft(true);
              // Sends the resource unchanged, with its version, just to deliver the error text.
              // The text is worked out without asking wasLeft, which is still false in this render
              // when the field is left for the first time.
              onChange(resource, getErrorText(resource.uri));
            }}
          />
        </InternalFormField>
        {hasVersions && (
          <InternalFormField
            className={styles.version}
            label={getText('inContextVersionSelectLabel')}
            stretch
          >
            <InternalSelect
              options={versions}
              selectedOption={versions.find(({ value }) => value === resource.versionId) ?? null}
              placeholder={getText('inContextSelectPlaceholder')}
              disabled={versions.length === 0}
              invalid={false}
              onChange={({ detail }) =>
                onChange({ ...resource, versionId: detail.selectedOption.value }, undefined)
              }
            />
          </InternalFormField>
        )}
        <div className={styles.buttons}>
          <InternalButton
            disabled={!viewHref}
            href={viewHref}
            target="_blank"
            iconName="external"
            iconAlign="right"
            ariaLabel={getText('inContextViewButtonAriaLabel')}
            formAction="none"
          >
            {getText('inContextViewButton')}
          </InternalButton>
          <div className={styles.divider} />
          <InternalButton
            disabled={loading && !isAtBrowse}
            __focusable
            formAction="none"
            onPointerDown={() => setIsAtBrowse(true)}
            onFocus={() => setIsAtBrowse(true)}
            onBlur={() => setIsAtBrowse(false)}
            onClick={props.onBrowse}
          >
            {getText('inContextBrowseButton')}
          </InternalButton>
        </div>
      </div>
      <div role="alert" aria-live="assertive" aria-atomic="true">
        {loading && (
          <InternalBox margin={{ top: 's' }}>
            <InternalStatusIndicator type="loading">
              <LiveAnnouncer visible>{getText('inContextLoadingText')}</LiveAnnouncer>
            </InternalStatusIndicator>
          </InternalBox>
        )}
      </div>
    </div>
  );
}

interface SearchInputProps {
  ref: Ref<HTMLInputElement>;
  value: string;
  placeholder: string | undefined;
  clearAriaLabel: string | undefined;
  ariaDescribedby: string | undefined;
  invalid: boolean | undefined;
  /**
   * Gets the bare text; SearchInput unwraps it from the event detail.
   */
  onChange: (text: string) => void;
  onBlur: () => void;
}

/** Takes its name and state from the form field around it. */
function SearchInput({ onChange, invalid, ariaDescribedby, ...props }: SearchInputProps) {
  // The invalid flag goes through the context instead of straight to the input. The result is
  // spread after the other props, so the field's values win where names clash. Only
  // ariaDescribedby is the other way round: the caller's own value comes first and the field's is
  // the fallback.
  const field = useFormFieldContext({ invalid });
  return (
    <InternalInput
      {...props}
      {...field}
      ariaDescribedby={ariaDescribedby ?? field.ariaDescribedby}
      type="search"
      autoComplete={false}
      onChange={({ detail }) => onChange(detail.value)}
    />
  );
}
