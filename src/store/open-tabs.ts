const lockName = 'open-tab';

/** Lets the other tabs know that this one is open. */
export function announceTab() {
  holdLock();
  // The Back button has brought the page back just as it was left: without its lock.
  window.addEventListener('pageshow', ({ persisted }) => persisted && holdLock());
}

function holdLock() {
  const hidden = new Promise((resolve) => window.addEventListener('pagehide', resolve, { once: true }));
  navigator.locks?.request(lockName, { mode: 'shared' }, () => hidden).catch(() => {});
}

/** Where the browser has no locks, or refuses them, each tab counts as the only one. */
export async function isOnlyTab(): Promise<boolean> {
  try {
    const { held = [] } = await navigator.locks.query();
    return held.filter(({ name }) => name === lockName).length < 2;
  } catch {
    return true;
  }
}
