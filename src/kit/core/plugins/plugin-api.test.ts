/*
 * Tests the plugin API from both of its sides: scripts register through the public half, and the
 * kit's components listen through the internal half. What is registered on one side must reach the
 * other in the right order and number of calls. Messages may wait for a debounce, so the timers
 * are faked and a test runs them when it wants the news delivered. Assertions made before that
 * point show what happens at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { RuntimeActionConfig } from './plugin-actions-controller';
import { installPluginApi } from './plugin-api';
import type { ContentReplacerProvider } from './plugin-content-replacer-controller';
import type { RuntimeDrawerConfig } from './plugin-drawers-controller';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const makeAction = (id: string, orderPriority?: number): RuntimeActionConfig => ({
  id,
  orderPriority,
  mountContent() {},
  unmountContent() {},
});

test('a copy of the kit adds only what an earlier one lacks', () => {
  const earlier = { registerAction() {} };
  const api = installPluginApi({ kelvrauiPlugins: { alert: earlier } });
  expect(api.kelvrauiPlugins.alert.registerAction).toBe(earlier.registerAction);
  // The earlier copy brought nothing for the layout, so this function comes from the first
  // installation, and the second must keep it.
  const { registerDrawer } = api.kelvrauiPlugins.appLayout;
  expect(installPluginApi(api).kelvrauiPlugins.appLayout.registerDrawer).toBe(registerDrawer);
});

test('actions that are registered together are told at once, by priority, also to who listens later', () => {
  const { kelvrauiPlugins, kelvrauiPluginsInternal } = installPluginApi();
  const listeners = [vi.fn(), vi.fn()] as const;
  kelvrauiPluginsInternal.alert.onActionRegistered(listeners[0]);
  for (const action of [makeAction('b'), makeAction('a'), makeAction('c', 2)]) {
    kelvrauiPlugins.alert.registerAction(action);
  }
  vi.runAllTimers();
  kelvrauiPluginsInternal.alert.onActionRegistered(listeners[1]);
  vi.runAllTimers();
  // One call brings the three actions together; the other comes when the second listener joins, as
  // a round goes to all listeners.
  expect(listeners[0]).toHaveBeenCalledTimes(2);
  for (const listener of listeners) {
    // "c" leads with its priority of 2. The other two have none and follow by id, although "b" was
    // registered first.
    expect(listener.mock.lastCall?.[0].map(({ id }: { id: string }) => id)).toEqual(['c', 'a', 'b']);
  }
});

test('a replacer takes over each message once, and gives it back before another one comes', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { kelvrauiPlugins, kelvrauiPluginsInternal } = installPluginApi();
  const { registerContentReplacer } = kelvrauiPlugins.alertContent;
  const { clearRegisteredReplacer, onContentRegistered } = kelvrauiPluginsInternal.alertContent;
  const heard: string[] = [];
  const makeProvider = (id: string): ContentReplacerProvider => ({ id, runReplacer: vi.fn() });

  registerContentReplacer(makeProvider('first'));
  const stop = onContentRegistered(({ id }) => {
    heard.push(`${id} begins`);
    // The returned function is the clean-up: it runs when the replacer is cleared or the listening
    // stops.
    return () => heard.push(`${id} ends`);
  });
  vi.runAllTimers();
  expect(heard).toEqual(['first begins']);

  // Refused with a warning while the first one stands, so it has to be registered again after the
  // clearing.
  registerContentReplacer(makeProvider('second'));
  expect(warn.mock.lastCall?.[0]).toContain('provider with id "first" already registered');
  clearRegisteredReplacer();
  registerContentReplacer(makeProvider('second'));
  vi.runAllTimers();
  stop();
  // "second begins" stands here once, so the refused attempt was not kept and run later.
  expect(heard).toEqual(['first begins', 'first ends', 'second begins', 'second ends']);
});

test('a drawer takes over only well-formed changes, and keeps what it knows of itself', () => {
  const { kelvrauiPlugins, kelvrauiPluginsInternal } = installPluginApi();
  const listener = vi.fn();
  // The private field can be reached only through the object that has it. A plain copy of this
  // drawer would throw on mounting, which shows whether the methods still run on the original
  // after an update.
  class HelpDrawer implements RuntimeDrawerConfig {
    id = 'help';
    ariaLabels = {};
    badge = true;
    defaultSize = 300;
    #mounts = 0;
    mountContent() {
      this.#mounts++;
    }
    unmountContent() {
      this.#mounts--;
    }
    getMounts() {
      return this.#mounts;
    }
  }
  const drawer = new HelpDrawer();
  kelvrauiPlugins.appLayout.registerDrawer(drawer);
  kelvrauiPluginsInternal.appLayout.onDrawersRegistered(listener);
  // The size is well formed and is taken over; the badge is not a boolean, so the former true
  // stays. The cast only gets the wrong type past the compiler.
  kelvrauiPlugins.appLayout.updateDrawer({ id: 'help', defaultSize: 400, badge: 'no' as never });
  vi.runAllTimers();
  // The registration and the update fall into the same wait, so the listener hears only the
  // result.
  expect(listener).toHaveBeenCalledOnce();
  const [told] = listener.mock.lastCall?.[0] ?? [];
  expect(told).toMatchObject({ id: 'help', badge: true, defaultSize: 400 });
  told.mountContent();
  // The mount was counted on the original drawer, whose own size is still 300 although the
  // listener was told 400: an update does not write into the script's object.
  expect([drawer.getMounts(), drawer.defaultSize]).toEqual([1, 300]);
  expect(() => kelvrauiPlugins.appLayout.updateDrawer({ id: 'chat' })).toThrow('id chat not found');
});

test('a layout that leaves takes no drawers from the one that has come after it', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { kelvrauiPlugins, kelvrauiPluginsInternal } = installPluginApi();
  const [former, present] = [vi.fn(), vi.fn()];
  const leave = kelvrauiPluginsInternal.appLayout.onDrawersRegistered(former);
  kelvrauiPluginsInternal.appLayout.onDrawersRegistered(present);
  // The second listener has already taken the place of the first, so this late departure must
  // leave it alone.
  leave();
  kelvrauiPlugins.appLayout.registerDrawer({
    id: 'help',
    ariaLabels: {},
    mountContent() {},
    unmountContent() {},
  });
  vi.runAllTimers();
  expect(former).not.toHaveBeenCalled();
  expect(present).toHaveBeenLastCalledWith([expect.objectContaining({ id: 'help' })]);
});

test('of several application layouts one is the primary, which learns the inputs of the others', () => {
  const { register } = installPluginApi().kelvrauiPluginsInternal.appLayoutWidget;
  const [secondary, free, primary] = [vi.fn(), vi.fn(), vi.fn()];
  register('secondary', secondary);
  expect(secondary.mock.lastCall?.[0].type).toBe('secondary');
  register(undefined, free);
  expect(free.mock.lastCall?.[0].type).toBe('primary');
  const unregister = register('primary', primary);
  // The forced primary has taken the lead by now, so the last message to the free layout is the
  // object with `update`.
  free.mock.lastCall?.[0].update({ toolsOpen: true });
  vi.runAllTimers();
  // The inputs stand in the order of registration; the first are empty because the secondary
  // layout never sent its own.
  expect(primary).toHaveBeenLastCalledWith({ type: 'primary', discoveredProps: [{}, { toolsOpen: true }] });
  expect(() => register('primary', vi.fn())).toThrow('Double primary registration attempt');

  unregister();
  vi.runAllTimers();
  // With the forced primary gone, the lead falls back to the free layout, since the other one is
  // forced to be secondary.
  expect(free.mock.lastCall?.[0].type).toBe('primary');
});

test('the application layout shows the breadcrumbs that came last and are still there', () => {
  const { registerAppLayout, registerBreadcrumbs } = installPluginApi().kelvrauiPluginsInternal.breadcrumbs;
  const show = vi.fn();
  const onRegistered = vi.fn();
  registerBreadcrumbs({ items: ['Sites'] }, onRegistered);
  vi.runAllTimers();
  // No layout is there to show the breadcrumbs yet, so their owner is not told that they were
  // taken.
  expect(onRegistered).not.toHaveBeenCalled();

  registerAppLayout(show);
  const last = registerBreadcrumbs({ items: ['Assets'] }, onRegistered);
  vi.runAllTimers();
  expect(onRegistered).toHaveBeenCalledTimes(2);
  expect(show).toHaveBeenLastCalledWith({ items: ['Assets'] });
  last.cleanup();
  vi.runAllTimers();
  // The earlier breadcrumbs stayed registered while the later ones were shown, so they can return
  // without registering again.
  expect(show).toHaveBeenLastCalledWith({ items: ['Sites'] });
});
