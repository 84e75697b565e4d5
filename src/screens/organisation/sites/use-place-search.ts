import { useEffect, useState } from 'react';
import type { Place } from '#src/model/wire-records';
import { useRequest } from '#src/service/hooks/use-request';
import { isCancel } from '#src/service/request-error';
import { getPlaceRequest, searchPlaceSuggestionsRequest } from '#src/service/requests/places';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useAppSelector } from '#src/store/store';
import type { SelectOption } from '#src/widgets/kit-facade';

export interface PlaceOwner {
  place?: Place;
  setPlace: (place: Place | undefined) => void;
  /** True while a chosen suggestion is looked up. */
  setLoading: (isLoading: boolean) => void;
}

const searchDelay = 500;

/** Suggests places for a text. Only a suggestion that was chosen and looked up becomes the place. */
export function usePlaceSearch({ place, setPlace, setLoading }: PlaceOwner) {
  const Language = useAppSelector(({ userSettings }) => userSettings.language) || 'en';
  const [text, setText] = useState(place?.DisplayText ?? '');
  const [searchText, setSearchText] = useState(text);
  const [suggestions, setSuggestions] = useState<SelectOption[]>([]);
  const [hasFailed, setFailed] = useState(false);
  const lookup = useRequest(getPlaceRequest);

  useEffect(() => {
    const timer = setTimeout(setSearchText, searchDelay, text);
    return () => clearTimeout(timer);
  }, [text]);

  const dropPlace = useEventCallback(() => setPlace(undefined));
  useEffect(() => {
    if (!searchText) {
      setSuggestions([]);
      dropPlace();
      return;
    }
    setFailed(false);
    const request = searchPlaceSuggestionsRequest({ PlaceText: searchText, Language });
    request.doRequest().then(
      ({ data }) =>
        setSuggestions(
          data.PlaceSummaries.map(({ DisplayText, PlaceId = '' }) => ({
            label: DisplayText,
            value: PlaceId,
          })),
        ),
      (error) => isCancel(error) || setFailed(true),
    );
    return request.cancel;
  }, [searchText, Language, dropPlace]);

  useEffect(() => setLoading(lookup.status === 'LOADING'), [lookup.status, setLoading]);

  function type(typed: string) {
    // A choice is first reported as a change to its identifier.
    if (suggestions.some(({ value }) => value === typed)) return;
    // The place that is being looked up would take the place of what is typed now.
    lookup.cancel();
    setText(typed);
    // Only the search has to wait: who empties the field and saves at once means it.
    if (!typed) setSearchText('');
  }

  /** What was typed but not chosen isn't saved, so it may not stand there as if it were. */
  function leave() {
    // Another window took the focus, or the chosen place is on its way.
    if (!document.hasFocus() || lookup.status === 'LOADING') return;
    setText(place?.DisplayText ?? '');
  }

  async function choose({ value, label }: Partial<SelectOption> = {}) {
    if (!value || !label) return;
    setFailed(false);
    try {
      setPlace((await lookup.doRequest({ PlaceId: value })).Place);
      setText(label);
    } catch (error) {
      if (isCancel(error)) return;
      setFailed(true);
      setPlace(undefined);
      setText('');
    }
  }

  return { text, suggestions, hasFailed, type, leave, choose };
}
