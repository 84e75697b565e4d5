/** An address of the program. All three texts stay encoded as they stand in the page's address. */
export interface Location {
  pathname: string;
  /** With its "?", or empty. */
  search: string;
  /** What follows a further "#", with that "#", or empty. */
  hash: string;
}

export interface HashHistory {
  readonly location: Location;
  push(address: string): void;
  replace(address: string): void;
  /** Calls back after every change of the location. Returns the function that ends it. */
  listen(listener: () => void): () => void;
  /**
   * Holds back every navigation inside the program, whether it comes from `push`, a link, the Back button or
   * a typed address, and reports where it would have led; with `holds`, only those that it picks. Of several
   * blockers the newest that holds a navigation hears of it. Returns the function that lets them pass again.
   */
  block(onHeld: Blocker['onHeld'], holds?: Blocker['holds']): () => void;
  /** Holds back only Back and Forward; on the first page too, from where Back would leave the program. */
  blockSteps(onHeld: () => void): () => void;
}

interface Blocker {
  onHeld: (target: Location) => void;
  /** `isStep` tells Back and Forward from all other navigations. */
  holds: (target: Location, isStep: boolean) => boolean;
}

/** Reads `/path?query#inner`; further marks belong to the inner fragment. */
export function parseAddress(address: string): Location {
  const [, pathname, search, hash] = /^([^?#]*)(\?[^#]*)?(#.*)?$/s.exec(address) ?? [];
  return { pathname: pathname || '/', search: search ?? '', hash: hash ?? '' };
}

/**
 * The history of the program's addresses, which live in the fragment of the page's address.
 *
 * The browser reports Back, links and typed addresses only after it has followed them. To take such a step
 * back, every entry carries its number in `history.state`.
 */
function createHashHistory(): HashHistory {
  const listeners = new Set<() => void>();
  let location = readLocation();
  let entry = readEntry() ?? 0;
  const blockers = new Set<Blocker>();
  /** Set while the browser takes back a held step. Who held it hears of it afterwards, and can go elsewhere at once. */
  let onReturn: (() => void) | undefined;
  numberEntry(entry);

  function settle() {
    location = readLocation();
    for (const listener of [...listeners]) listener();
  }

  function findBlocker(target: Location, isStep: boolean): Blocker | undefined {
    return [...blockers].reverse().find(({ holds }) => holds(target, isStep));
  }

  function navigate(address: string, step: 0 | 1) {
    const { href: url, hash } = new URL(`#${address}`, window.location.href);
    // A page that was opened without a fragment stands on "/" already.
    const isSameAddress = hash === `#${toAddress(readLocation())}`;
    const blocker = isSameAddress ? undefined : findBlocker(parseAddress(address), false);
    if (blocker) {
      blocker.onHeld(parseAddress(address));
      return;
    }
    // Like a link to the page it stands on, a push to the current address adds no entry.
    if (step === 1 && !isSameAddress) {
      entry += 1;
      window.history.pushState({ entry }, '', url);
    } else {
      numberEntry(entry, url === window.location.href ? undefined : url);
    }
    settle();
  }

  function block(onHeld: Blocker['onHeld'], holds: Blocker['holds'] = () => true) {
    const blocker = { onHeld, holds };
    blockers.add(blocker);
    return () => blockers.delete(blocker);
  }

  window.addEventListener('popstate', () => {
    const arrivedAt = readEntry();
    const isSameAddress = toAddress(readLocation()) === toAddress(location);
    if (onReturn) {
      const report = onReturn;
      onReturn = undefined;
      entry = arrivedAt ?? entry;
      if (!isSameAddress) numberEntry(entry, `#${toAddress(location)}`);
      report();
      return;
    }
    if (isSameAddress && (arrivedAt ?? entry) === entry) {
      // Nothing has moved, but a link to the current address has replaced the entry and its number.
      numberEntry(entry);
      return;
    }
    // Without a number the entry is new: the step that made it led one forward.
    const target = readLocation();
    const blocker = findBlocker(target, arrivedAt !== undefined);
    if (blocker) {
      onReturn = () => blocker.onHeld(target);
      window.history.go(arrivedAt === undefined ? -1 : entry - arrivedAt);
      return;
    }
    const isOneBack = arrivedAt === entry - 1;
    entry = arrivedAt ?? entry + 1;
    numberEntry(entry);
    // A dialog that was replaced by its page has left that page twice: Back would seem to do nothing.
    if (isOneBack && isSameAddress) window.history.back();
    else settle();
  });

  return {
    get location() {
      return location;
    },
    push: (address) => navigate(address, 1),
    replace: (address) => navigate(address, 0),
    listen(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    block,
    blockSteps(onHeld) {
      // Nobody can hold a step out of the program: the first page gets an entry of its own beneath it.
      if (entry === 0) {
        entry = 1;
        window.history.pushState({ ...window.history.state, entry }, '');
      }
      return block(onHeld, (_, isStep) => isStep);
    },
  };
}

let programHistory: HashHistory | undefined;

/** The one history of the running program. */
export function getHistory(): HashHistory {
  programHistory ??= createHashHistory();
  return programHistory;
}

function readLocation(): Location {
  return parseAddress(window.location.hash.slice(1));
}

function toAddress({ pathname, search, hash }: Location): string {
  return pathname + search + hash;
}

function readEntry(): number | undefined {
  const entry: unknown = window.history.state?.entry;
  return typeof entry === 'number' ? entry : undefined;
}

/** An entry keeps what its page has noted there, until another address takes its place. */
function numberEntry(entry: number, url?: string) {
  const notes = url === undefined ? window.history.state : undefined;
  window.history.replaceState({ ...notes, entry }, '', url);
}
