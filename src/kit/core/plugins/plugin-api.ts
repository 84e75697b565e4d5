import { findInFrames } from '../registration/host-senders';
import { AppLayoutWidgetController } from './app-layout-widget-controller';
import { PluginActionsController } from './plugin-actions-controller';
import { PluginBreadcrumbsController } from './plugin-breadcrumbs-controller';
import { PluginContentReplacerController } from './plugin-content-replacer-controller';
import { PluginDrawersController } from './plugin-drawers-controller';

const apiKey = Symbol.for('kelvraui-plugin-api');

function createRegistries() {
  return {
    appLayout: new PluginDrawersController(),
    appLayoutWidget: new AppLayoutWidgetController(),
    alert: new PluginActionsController(),
    alertContent: new PluginContentReplacerController(),
    flashContent: new PluginContentReplacerController(),
    flashbar: new PluginActionsController(),
    breadcrumbs: new PluginBreadcrumbsController(),
  };
}

type Registries = ReturnType<typeof createRegistries>;
type Members<Half extends string> = {
  [Name in keyof Registries as Registries[Name] extends Record<Half, object>
    ? Name
    : never]: Registries[Name] extends Record<Half, infer Functions> ? Functions : never;
};

/** Where scripts outside the kit's components meet them, and the copies of the kit on one page each other. */
interface PluginApi {
  kelvrauiPlugins: Members<'publicMembers'>;
  kelvrauiPluginsInternal: Members<'internalMembers'>;
}

type Namespaces = Record<string, Record<string, unknown>>;

/** Adds what the given interface lacks. All else belongs to the copy of the kit that came first. */
export function installPluginApi(api: Partial<Record<keyof PluginApi, Namespaces>> = {}): PluginApi {
  const { kelvrauiPlugins = {}, kelvrauiPluginsInternal = {} } = api;
  for (const [name, registry] of Object.entries(createRegistries())) {
    if ('publicMembers' in registry) addMissing(kelvrauiPlugins, name, registry.publicMembers);
    addMissing(kelvrauiPluginsInternal, name, registry.internalMembers);
  }
  return Object.assign(api, { kelvrauiPlugins, kelvrauiPluginsInternal }) as unknown as PluginApi;
}

function addMissing(namespaces: Namespaces, name: string, members: object) {
  const namespace = namespaces[name] ?? {};
  namespaces[name] = namespace;
  for (const [key, member] of Object.entries(members)) namespace[key] ??= member;
}

/** The interface of the page, or of the nearest one around it that has one. */
function findUpPluginApi(start: Window) {
  return findInFrames(start, (frame) => (frame as PluginWindow)[apiKey]);
}

interface PluginWindow extends Window {
  [apiKey]?: ReturnType<typeof installPluginApi>;
}

function loadPluginApi(): PluginApi {
  if (typeof window === 'undefined') return installPluginApi();
  const api = installPluginApi(findUpPluginApi(window));
  (window as PluginWindow)[apiKey] = api;
  return api;
}

export const pluginApi = loadPluginApi();
