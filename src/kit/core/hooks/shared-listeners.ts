import { useEffect, useState } from 'react';

type Listener<Value> = (value: Value) => void;

/**
 * Makes a hook whose mounted users share one subscription, such as one listener on the window. It starts with
 * the first user and ends with the last. A user is served by the listener that it gave when it mounted.
 */
export function createSharedListenerHook<Value>(subscribe: (notify: Listener<Value>) => () => void) {
  const users = new Map<symbol, Listener<Value>>();
  let unsubscribe: (() => void) | undefined;
  const notify = (value: Value) => {
    for (const listener of [...users.values()]) listener(value);
  };

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each shared subscription.
  return function useSharedListener(listener: Listener<Value>) {
    // biome-ignore lint/correctness/useExhaustiveDependencies: the listener given at the mount stays.
    useEffect(() => {
      const user = Symbol();
      users.set(user, listener);
      unsubscribe ??= subscribe(notify);
      return () => {
        users.delete(user);
        if (users.size > 0) return;
        unsubscribe?.();
        unsubscribe = undefined;
      };
    }, []);
  };
}

interface SharedState<State> {
  initialState: State | (() => State);
  factory: (setState: (state: State) => void) => () => void;
}

/** Makes a hook whose users share one value. Who mounts later starts from the last value of the others. */
export function createSharedStateHook<State>({ initialState, factory }: SharedState<State>) {
  let last = initialState;
  const useSharedListener = createSharedListenerHook<State>((notify) => {
    const unsubscribe = factory((state) => {
      last = state;
      notify(state);
    });
    return () => {
      unsubscribe();
      // The last value grows old while nobody hears of its changes.
      last = initialState;
    };
  });

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each shared value.
  return function useSharedState(): State {
    const [state, setState] = useState(last);
    useSharedListener(setState);
    // The value may have changed since the render, as when a child of this user started the subscription.
    useEffect(() => setState(last), []);
    return state;
  };
}
