/*
 * Collects the actions that scripts register and hands the whole sorted list to the listeners.
 * Registering an action and adding a listener ask for the same debounced round, so actions added
 * together arrive in one call and a late listener still learns of earlier ones.
 */
import type { RefObject } from 'react';
import { debounce } from '../events/debounce';
import { sortByPriority } from '../events/sort-by-priority';

type ElementRef = RefObject<HTMLElement | null>;

/** The message that an action or a replaced content stands in. */
export interface DiscoveredContext {
  type: string;
  headerRef: ElementRef;
  contentRef: ElementRef;
}

/** An action that a script outside the kit adds to messages. */
export interface RuntimeActionConfig {
  id: string;
  /** Higher ones come first. */
  orderPriority?: number;
  mountContent(container: HTMLElement, context: DiscoveredContext): void;
  unmountContent(container: HTMLElement): void;
}

type ActionsListener = (actions: readonly RuntimeActionConfig[]) => void;

export class PluginActionsController {
  private actions: readonly RuntimeActionConfig[] = [];
  private listeners: readonly ActionsListener[] = [];
  private readonly notify = debounce(() => {
    for (const listener of this.listeners) listener(this.actions);
  }, 0);

  readonly publicMembers = {
    registerAction: (action: RuntimeActionConfig) => {
      this.actions = sortByPriority([...this.actions, action]);
      this.notify();
    },
  };

  readonly internalMembers = {
    // Listeners are not told: they keep the list they last received until another round.
    clearRegisteredActions: () => {
      this.actions = [];
    },
    onActionRegistered: (listener: ActionsListener) => {
      this.listeners = [...this.listeners, listener];
      this.notify();
      // Compares by identity, so a function that was added twice goes entirely with the first
      // undo.
      return () => {
        this.listeners = this.listeners.filter((other) => other !== listener);
      };
    },
  };
}
