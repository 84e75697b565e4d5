import type { EventBus } from '../events/event-bus';
import type { RecordEvent } from '../events/rum-event';
import type { RumConfig } from '../rum-config';
import type { PageView } from '../session/page-manager';
import type { RumSession } from '../session/session-manager';

/** All that a plugin knows of the client. */
export interface PluginContext {
  applicationId: string;
  applicationVersion: string;
  config: RumConfig;
  record: RecordEvent;
  recordPageView(pageView: PageView): void;
  /** None on a page where nothing may be recorded. */
  getSession(): RumSession | undefined;
  eventBus: EventBus;
}

/** Observes one thing. `enable` and `disable` may be called in any order and any number of times. */
export abstract class RumPlugin {
  static readonly idPrefix = 'com.orvantacloud.rum';

  static generatePluginId(shortId: string): string {
    return `${RumPlugin.idPrefix}.${shortId}`;
  }

  private readonly pluginId: string;
  protected context?: PluginContext;

  constructor(shortId: string) {
    this.pluginId = RumPlugin.generatePluginId(shortId);
  }

  getPluginId(): string {
    return this.pluginId;
  }

  load(context: PluginContext) {
    this.context = context;
    this.onload();
  }

  abstract enable(): void;
  abstract disable(): void;

  /** Takes more configuration. */
  update?(data: unknown): void;
  /** Records what the program has caught itself. */
  record?(data: unknown): void;

  protected onload() {
    this.enable();
  }
}
