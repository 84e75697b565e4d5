import { devWarnOnce, IS_DEV_BUILD } from '../registration/dev-warnings';

const flagsKey = Symbol.for('kelvraui-global-flags');
const visualRefreshKey = Symbol.for('kelvraui-visual-refresh-flag');
const refreshClass = 'kelvraui-visual-refresh';

/** What a page that hosts the kit may set before the first component renders. */
interface HostPage {
  [flagsKey]?: Readonly<Record<string, unknown>>;
  [visualRefreshKey]?: () => unknown;
}

/** The window, where there is one. */
export function getGlobalScope(): HostPage {
  return globalThis as HostPage;
}

/** The flag's value on this page, else on the outermost one. */
export function readGlobalFlag(name: string): unknown {
  try {
    return getGlobalScope()[flagsKey]?.[name] ?? (globalThis.top as HostPage | null)?.[flagsKey]?.[name];
  } catch {
    // The outermost page is of another origin.
    return undefined;
  }
}

let decided: boolean | undefined;

/** Whether the kit shows its refreshed look. The first answer holds as long as the page. */
export function isVisualRefresh(): boolean {
  if (decided === undefined) decided = detectVisualRefresh();
  else if (IS_DEV_BUILD && detectVisualRefresh() !== decided) {
    devWarnOnce(
      'Visual Refresh',
      `The look was changed after the first render, which is not supported. Put the class "${refreshClass}" on the body before the first render.`,
    );
  }
  return decided;
}

function detectVisualRefresh(): boolean {
  if (typeof document === 'undefined') return false;
  if (document.getElementsByClassName(refreshClass).length > 0) return true;
  if (getGlobalScope()[visualRefreshKey]?.() !== true) return false;
  document.body.classList.add(refreshClass);
  return true;
}

export function isAppLayoutToolbarEnabled(): boolean {
  return (
    isVisualRefresh() && Boolean(readGlobalFlag('appLayoutWidget') || readGlobalFlag('appLayoutToolbar'))
  );
}
