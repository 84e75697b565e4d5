/**
 * Holds one state value and passes each replacement on to subscribers. An update function turns
 * the current state into the next, which is stored before any listener runs, so a listener that
 * reads the store sees the new state. Each selector is then run on both states to decide whether
 * its listener is called.
 */
type Selector<State> = (state: State) => unknown;
type Listener<State> = (state: State, previous: State) => void;

/** A state whose listeners are told only when the part that they selected changed. */
export class ListenerStore<State> {
  private state: State;
  private subscriptions: Array<{ selector: Selector<State>; listener: Listener<State> }> = [];

  constructor(initialState: State) {
    this.state = initialState;
  }

  get(): State {
    return this.state;
  }

  set(update: (state: State) => State) {
    const previous = this.state;
    const state = update(previous);
    this.state = state;
    for (const { selector, listener } of this.subscriptions) {
      // Compared by identity: a selector that builds a new object on each call counts as changed
      // at every set.
      if (selector(previous) !== selector(state)) listener(state, previous);
    }
  }

  subscribe(selector: Selector<State>, listener: Listener<State>): () => void {
    // A new array, not a push, so that a loop in set that is under way goes on over the list it
    // began with.
    this.subscriptions = [...this.subscriptions, { selector, listener }];
    return () => this.unsubscribe(listener);
  }

  unsubscribe(listener: Listener<State>) {
    const index = this.subscriptions.findIndex((subscription) => subscription.listener === listener);
    this.subscriptions = this.subscriptions.filter((_, position) => position !== index);
  }
}
