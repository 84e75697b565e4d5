import { isTabSigningIn } from './session';

const openTab = 'open-tab';
/** An open one too, but it signs somebody in itself: nobody lives there in the session that the others share. */
const tabApart = 'tab-apart';

/** How to let go of each lock that this tab holds. */
const releases = new Map<string, () => void>();

/** Lets the other tabs know that this one is open, and whether it stands apart. */
export function announceTab(store: { subscribe: (listener: () => void) => void }) {
  const announce = () => {
    holdLock(openTab);
    announceApart();
  };
  announce();
  store.subscribe(announceApart);
  window.addEventListener('pagehide', () => {
    // In this order: whoever asks in between must not count a tab too few.
    releaseLock(tabApart);
    releaseLock(openTab);
  });
  // The Back button has brought the page back just as it was left: without its locks.
  window.addEventListener('pageshow', ({ persisted }) => persisted && announce());
}

function announceApart() {
  if (isTabSigningIn()) holdLock(tabApart);
  else releaseLock(tabApart);
}

function holdLock(name: string) {
  if (releases.has(name)) return;
  const released = new Promise<void>((resolve) => releases.set(name, resolve));
  navigator.locks?.request(name, { mode: 'shared' }, () => released).catch(() => {});
}

function releaseLock(name: string) {
  releases.get(name)?.();
  releases.delete(name);
}

/**
 * Tells a tab that signs somebody in whether it is the only one, but for others that do the same. Where the browser
 * has no locks, or refuses them, each tab counts as the only one.
 */
export async function isOnlyTab(): Promise<boolean> {
  try {
    const { held = [] } = await navigator.locks.query();
    const count = (name: string) => held.filter((lock) => lock.name === name).length;
    return count(openTab) <= count(tabApart);
  } catch {
    return true;
  }
}
