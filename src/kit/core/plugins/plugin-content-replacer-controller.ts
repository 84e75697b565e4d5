import { debounce } from '../events/debounce';
import type { DiscoveredContext } from './plugin-actions-controller';

/** How a replacer changes what a message shows. */
export interface ReplacementApi {
  hideHeader(): void;
  restoreHeader(): void;
  replaceHeader(render: (container: HTMLElement) => void): void;
  hideContent(): void;
  restoreContent(): void;
  replaceContent(render: (container: HTMLElement) => void): void;
}

export interface ReplacerHandle {
  /** Called when the message changed. */
  update(): void;
  unmount(containers: {
    replacementHeaderContainer: HTMLElement | null;
    replacementContentContainer: HTMLElement | null;
  }): void;
}

/** A script outside the kit that takes over the texts of messages. */
export interface ContentReplacerProvider {
  id: string;
  runReplacer(context: DiscoveredContext, replacement: ReplacementApi): ReplacerHandle;
}

/** Puts the provider to work and returns what ends that. */
type ContentListener = (provider: ContentReplacerProvider) => (() => void) | undefined;

interface Served {
  provider?: ContentReplacerProvider;
  cleanUp?: () => void;
}

export class PluginContentReplacerController {
  private provider: ContentReplacerProvider | undefined;
  private readonly listeners = new Map<ContentListener, Served>();
  private readonly notify = debounce(() => {
    for (const listener of this.listeners.keys()) this.serve(listener);
  }, 0);

  readonly publicMembers = {
    registerContentReplacer: (provider: ContentReplacerProvider) => {
      if (this.provider) {
        console.warn(
          `Cannot call \`registerContentReplacer\` with new provider: provider with id "${this.provider.id}" already registered.`,
        );
        return;
      }
      this.provider = provider;
      this.notify();
    },
  };

  readonly internalMembers = {
    clearRegisteredReplacer: () => {
      this.provider = undefined;
    },
    onContentRegistered: (listener: ContentListener) => {
      this.listeners.set(listener, {});
      this.serve(listener);
      return () => {
        this.listeners.get(listener)?.cleanUp?.();
        this.listeners.delete(listener);
      };
    },
  };

  /** A listener hears of each provider once, or the content would be taken over twice and given back once. */
  private serve(listener: ContentListener) {
    const { provider } = this;
    const served = this.listeners.get(listener);
    if (!provider || served?.provider === provider) return;
    served?.cleanUp?.();
    this.listeners.set(listener, { provider, cleanUp: listener(provider) });
  }
}
