/*
 * Listens for configured events on elements of the page and records those that arrive. A
 * description is kept with a single listener, so looking its elements up again cannot make one
 * report twice. The listeners share an abort signal, which removes them together. `enable` waits
 * until the page has loaded; with the mutation observer on, a change to the tree removes the
 * listeners and adds them anew.
 */
import { eventTypes } from '../../events/rum-event';
import { quietly } from '../../quietly';
import { RumPlugin } from '../rum-plugin';

/** An event's name, and where to listen for it: the first of the three that is given. */
export interface DomEventDescription {
  event: string;
  cssLocator?: string;
  elementId?: string;
  element?: EventTarget;
}

export interface DomEventPluginConfig {
  events?: DomEventDescription[];
  interactionId?: (event: Event) => string;
  /** Elements that come later are covered too. */
  enableMutationObserver?: boolean;
}

/** Records chosen events of chosen elements. */
export class DomEventPlugin extends RumPlugin {
  /** With one listener each, which no element takes twice. */
  private readonly descriptions = new Map<DomEventDescription, EventListener>();
  private listening = new AbortController();
  private readonly changes = new MutationObserver(() => {
    this.removeListeners();
    this.addListeners(this.descriptions.keys());
  });

  constructor(private readonly config: DomEventPluginConfig = {}) {
    super('dom-event');
    this.describe(config.events ?? []);
  }

  enable() {
    // By the time `load` fires the state is 'complete', so the second call goes on. The handler is
    // one fixed function, so `disable` can take it off.
    if (document.readyState !== 'complete') {
      window.addEventListener('load', this.enableOnLoad);
      return;
    }
    this.addListeners(this.descriptions.keys());
    if (this.config.enableMutationObserver)
      this.changes.observe(document, { childList: true, subtree: true });
  }

  disable() {
    window.removeEventListener('load', this.enableOnLoad);
    this.changes.disconnect();
    this.removeListeners();
  }

  override update(descriptions: DomEventDescription[]) {
    this.describe(descriptions);
    this.addListeners(descriptions);
  }

  private readonly enableOnLoad = () => this.enable();

  private describe(descriptions: DomEventDescription[]) {
    // Compared by identity: an equal copy counts as a new description and gets its own listener.
    for (const description of descriptions.filter((given) => !this.descriptions.has(given))) {
      this.descriptions.set(description, (event) => quietly(() => this.recordDomEvent(event, description)));
    }
  }

  private addListeners(descriptions: Iterable<DomEventDescription>) {
    const { signal } = this.listening;
    for (const description of descriptions) {
      const listener = this.descriptions.get(description) ?? null;
      // An invalid selector throws; contained here, it costs that description its elements and the
      // others nothing.
      for (const element of quietly(() => findElements(description)) ?? []) {
        element?.addEventListener(description.event, listener, { signal });
      }
    }
  }

  private removeListeners() {
    this.listening.abort();
    // An aborted signal stays aborted, and listeners added with it would not be registered.
    this.listening = new AbortController();
  }

  private recordDomEvent(event: Event, { cssLocator }: DomEventDescription) {
    // The target is where the event arose, which can be a child of the element that was listened
    // to.
    const { type, target } = event;
    this.context?.record(eventTypes.dom, {
      version: '1.1.0',
      event: type,
      element: target instanceof Node ? target.nodeName : 'UNKNOWN',
      elementId: (target instanceof Element && target.id) || undefined,
      interactionId: this.config.interactionId?.(event) || undefined,
      cssLocator,
    });
  }
}

function findElements({ cssLocator, elementId, element }: DomEventDescription): (EventTarget | undefined)[] {
  if (cssLocator) return [...document.querySelectorAll(cssLocator)];
  // An id that is not found falls back to `element`, and the caller skips undefined.
  return [(elementId && document.getElementById(elementId)) || element];
}
