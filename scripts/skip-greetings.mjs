/**
 * Makes a browser one that has seen the tour, the guide and the project of its first link, so that no dialog
 * greets it.
 *
 * @param {import('playwright').BrowserContext} context
 * @param {object[]} userConfigs Further projects that it knows.
 */
export function skipGreetings(context, userConfigs = []) {
  return context.addInitScript((known) => {
    if (location.protocol !== 'http:' || localStorage.length > 0) return;
    const linked = Object.fromEntries(new URLSearchParams(location.search));
    const projects = [...known, linked].map((UserConfig) => ({ Name: '', UserConfig }));
    localStorage.state = JSON.stringify({ projects, userSettings: { gettingStartedState: 'DISMISSED' } });
    localStorage.preferences = JSON.stringify({ showGettingStartedDesktop: false });
  }, userConfigs);
}
