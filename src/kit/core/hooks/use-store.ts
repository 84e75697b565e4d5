import { useCallback, useLayoutEffect, useSyncExternalStore } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { ListenerStore } from '../events/listener-store';

/** The selected part of a store's state. Only when that part changes is the component rendered again. */
export function useStoreSelector<State, Selected>(
  store: ListenerStore<State>,
  selector: (state: State) => Selected,
): Selected {
  const subscribe = useCallback(
    (onChange: () => void) => store.subscribe((state) => state, onChange),
    [store],
  );
  return useSyncExternalStore(subscribe, () => selector(store.get()));
}

/** Calls the listener, with the new and the old value, whenever the selected part of a store's state changes. */
export function useStoreListener<State, Selected>(
  store: ListenerStore<State>,
  selector: (state: State) => Selected,
  listener: (selected: Selected, previous: Selected) => void,
) {
  const select = useEventCallback(selector);
  const onChange = useEventCallback((state: State, previous: State) =>
    listener(selector(state), selector(previous)),
  );
  useLayoutEffect(() => store.subscribe(select, onChange), [store, select, onChange]);
}
