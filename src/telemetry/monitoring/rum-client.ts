/*
 * Builds the monitoring client and offers its public methods, which mostly pass straight on to the
 * event cache, the plugin manager or the dispatcher. One config object is shared by all of them,
 * so a later change to it reaches every part that reads it again. Construction has a fixed order:
 * config, cache, dispatcher, plugins, and only then enabling or disabling the whole. Plugins get
 * the cache's functions through their context and record into it, while the dispatcher is given
 * the same cache to send from.
 */
import { buildSettings } from '#src/model/build-settings';
import type { CredentialsSource } from './credentials/kelvra-credentials';
import { GuestRoleCredentialsProvider, IdentityPoolCredentialsProvider } from './credentials/providers';
import { DispatchManager } from './dispatch/dispatch-manager';
import { EventBus } from './events/event-bus';
import { type AppMonitorDetails, EventCache } from './events/event-cache';
import type { FailedRequest } from './plugins/http/failed-request';
import type { DomEventDescription } from './plugins/page/dom-event-plugin';
import { PageViewPlugin } from './plugins/page/page-view-plugin';
import { PluginManager } from './plugins/plugin-manager';
import type { RumPlugin } from './plugins/rum-plugin';
import { constructBuiltinPlugins } from './plugins/telemetries';
import { type Attributes, createRumConfig, type RumConfig, type RumOptions } from './rum-config';
import type { PageView } from './session/page-manager';

/** Plugins observe the page, the cache stamps and samples their events, the dispatcher sends them in batches. */
export class RumClient {
  private readonly config: RumConfig;
  private readonly eventCache: EventCache;
  private readonly dispatcher: DispatchManager;
  private readonly pluginManager: PluginManager;

  constructor(
    applicationId: string,
    applicationVersion: string,
    region = buildSettings.monitoring.region,
    options: RumOptions = {},
  ) {
    const appMonitor = { id: applicationId, version: applicationVersion };
    const eventBus = new EventBus();
    this.config = createRumConfig(region, options);
    // The order matters: the cache reads the config, the dispatcher takes the cache, and the
    // plugins may record into the cache as soon as they are added.
    this.eventCache = this.initEventCache(appMonitor, eventBus);
    this.dispatcher = this.initDispatch(region);
    try {
      this.pluginManager = this.initPluginManager(appMonitor, eventBus);
    } catch (error) {
      // The plugins that were loaded before would report on, for a client that nobody holds.
      this.dispatcher.disable();
      // The method disable() can't be used here, because pluginManager is still unassigned when
      // its setup throws.
      this.eventCache.disable();
      throw error;
    }
    if (this.config.enableRumClient) this.enable();
    else this.disable();
  }

  /**
   * The cache comes first, so that whatever a plugin records while it is being enabled is
   * accepted. Events recorded before this call are dropped, not kept for later.
   */
  enable() {
    this.eventCache.enable();
    this.pluginManager.enable();
    this.dispatcher.enable();
  }

  /**
   * Goes the other way round: sending stops first, and the cache closes only after the plugins
   * that feed it.
   */
  disable() {
    this.dispatcher.disable();
    this.pluginManager.disable();
    this.eventCache.disable();
  }

  setKelvraCredentials(credentials: CredentialsSource) {
    // The caller doesn't wait for the credentials; a rejection ends in recordOwnFailure instead of
    // an unhandled one.
    this.dispatcher.setKelvraCredentials(credentials).catch(this.recordOwnFailure);
  }

  allowCookies(allow: boolean) {
    // Cookie use is looked up in the shared config each time, so this takes effect with the next
    // event. A session stored by an earlier load isn't picked up any more, since that cookie is
    // read only during construction.
    this.config.allowCookies = allow;
  }

  /** An attribute that the session has already keeps its value. */
  addSessionAttributes(attributes: Attributes) {
    this.eventCache.addSessionAttributes(attributes);
  }

  addPlugin(plugin: RumPlugin) {
    this.pluginManager.addPlugin(plugin);
  }

  registerDomEvents(events: DomEventDescription[]) {
    this.pluginManager.updatePlugin('dom-event', events);
  }

  recordPageView(pageView: PageView) {
    this.eventCache.recordPageView(pageView);
  }

  /** Throws without the telemetry "errors". */
  recordError(error: unknown) {
    this.pluginManager.record('js-error', error);
  }

  /** For one that the client couldn't watch. Throws without the telemetry "http". */
  recordRequest(request: FailedRequest) {
    this.pluginManager.record('fetch', request);
  }

  recordEvent(type: string, details: object) {
    this.eventCache.recordEvent(type, details);
  }

  dispatch(): Promise<void> {
    return this.dispatcher.dispatchFetch();
  }

  dispatchBeacon(): Promise<void> {
    return this.dispatcher.dispatchBeacon();
  }

  private initEventCache(appMonitor: AppMonitorDetails, eventBus: EventBus): EventCache {
    const eventCache = new EventCache(appMonitor, this.config, eventBus);
    // Some plugins record while they are loaded.
    if (!this.config.enableRumClient) eventCache.disable();
    return eventCache;
  }

  private initDispatch(region: string): DispatchManager {
    const { endpointUrl, identityPoolId, guestRoleQrid } = this.config;
    const dispatcher = new DispatchManager(region, endpointUrl, this.eventCache, this.config);
    // Without an identity pool the dispatcher starts with no credentials, and setKelvraCredentials
    // can supply them later. A guest role alone changes nothing; it only selects the provider once
    // there is a pool.
    if (!identityPoolId) return dispatcher;
    const provider = guestRoleQrid
      ? new GuestRoleCredentialsProvider({ identityPoolId, guestRoleQrid })
      : new IdentityPoolCredentialsProvider({ identityPoolId });
    // The handler is an arrow field, set before the constructor's body runs, so it is already
    // there and keeps its this when passed on.
    dispatcher.setKelvraCredentials(provider.ChainAnonymousCredentialsProvider).catch(this.recordOwnFailure);
    return dispatcher;
  }

  private initPluginManager({ id, version }: AppMonitorDetails, eventBus: EventBus): PluginManager {
    const { config, eventCache } = this;
    // The cache's functions are handed over detached, so EventCache has to keep them bound to
    // itself.
    const pluginManager = new PluginManager({
      applicationId: id,
      applicationVersion: version,
      config,
      record: eventCache.recordEvent,
      recordPageView: eventCache.recordPageView,
      getSession: eventCache.getSession,
      eventBus,
    });
    const plugins = [
      ...(config.disableAutoPageView ? [] : [new PageViewPlugin()]),
      ...constructBuiltinPlugins(config.telemetries),
      ...config.eventPluginsToLoad,
    ];
    // Page views come first, then the built-in plugins, then the caller's. An id that is already
    // taken makes addPlugin throw, and the constructor then shuts down what was started.
    for (const plugin of plugins) pluginManager.addPlugin(plugin);
    return pluginManager;
  }

  /** The client's own failure is reported like any script error, but the page never sees it. */
  private readonly recordOwnFailure = (error: unknown) => {
    // A client that failed to be built has no plugins.
    if (this.pluginManager?.hasPlugin('js-error')) this.recordError(error);
  };
}
