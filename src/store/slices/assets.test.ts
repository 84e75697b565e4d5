/*
 * Checks how the assets reducer orders the list, which answers from the service may overwrite what
 * was changed here, and how an asset's state follows its positions. Tests fold a row of actions
 * over the initial state with `reduce`, or carry on from an earlier state by calling the slice's
 * reducer directly, and compare the outcome, often as a string of Ids. Time runs on fake timers,
 * because the reducer stamps own changes with `Date.now()` and shields them for a while. The order
 * of actions matters: first the list, then the change, then the refresh that must not undo it.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { AssetState } from '#src/model/asset-state';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import {
  addToCurrentAssetList,
  assetsSlice,
  createAsset,
  createPosition,
  deleteAsset,
  deletePosition,
  moveAsset,
  renewWorstAssets,
  setAssetFilter,
  setCurrentAsset,
  setCurrentAssetList,
  setCurrentPosition,
  setPositions,
  updateAsset,
  updatePosition,
  updatePositionDeleteSensor,
} from './assets';

type Action = Parameters<typeof assetsSlice.reducer>[1];

const reduce = (...actions: Action[]) => actions.reduce(assetsSlice.reducer, assetsSlice.getInitialState());

/**
 * Every name starts with "Pump" unless `more` replaces it, which the filter tests rely on. Without
 * `State` the asset counts as one that has no state yet.
 */
function asset(Id: string, State?: AssetState, more?: Partial<AssetRecord>): AssetRecord {
  return { Id, State, ParentId: '//r', HierarchyLevel: 1, DisplayName: `Pump ${Id}`, ...more };
}

/**
 * Belongs to asset `a` unless `more` says otherwise, so tests that look at an asset's aggregate
 * use `a` as its Id.
 */
function position(Id: string, State: AssetState, more?: Partial<PositionRecord>): PositionRecord {
  return { Id, State, AssetId: 'a', ...more };
}

/**
 * `hasNextToken` ends up as `expectNewPages`. With the default the list counts as complete, so a
 * new asset may be put at its very end.
 */
const page = (AssetList: AssetRecord[], hasNextToken = false) => ({ AssetList, hasNextToken });
const ids = (assets: { Id: string }[]) => assets.map(({ Id }) => Id).join(' ');

beforeEach(() => {
  // The clock stands still between actions, so a test can step exactly to the end of the window in
  // which own changes are kept.
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

describe('the order of the asset list', () => {
  // The expected order, worst first. An offline alarm precedes an online one, and an asset without
  // a state comes last.
  const sorted = [
    asset('offline', 'ALARM', { ConnectivityState: 'OFFLINE' }),
    asset('online', 'ALARM'),
    asset('warned', 'WARNING'),
    asset('worn', 'NEEDS_MAINTENANCE'),
    asset('well-2', 'HEALTHY'),
    asset('well-1', 'HEALTHY'),
    asset('new'),
  ];

  it('puts each new asset in its place, in whatever order they come', () => {
    // Creates worn, new, offline, well-1, online, well-2, warned. The `?? []` satisfies the type
    // of an indexed read, as `flatMap` drops empty arrays.
    const created = [3, 6, 0, 5, 1, 4, 2].flatMap((index) => sorted[index] ?? []);
    const { currentAssetList } = reduce(...created.map((entry) => createAsset({ asset: entry })));
    expect(ids(currentAssetList)).toBe(ids(sorted));
  });

  it('leaves an asset that belongs to a page not yet loaded to that page', () => {
    const firstPage = setCurrentAssetList(page([asset('b', 'WARNING'), asset('a', 'WARNING')], true));
    // Sorts behind the last loaded row. While more pages are expected its true place is unknown,
    // because unloaded assets may come before it, so it is left out.
    const healthy = createAsset({ asset: asset('c', 'HEALTHY') });
    expect(ids(reduce(firstPage, healthy).currentAssetList)).toBe('b a');
    // The empty page brings no rows but clears `expectNewPages`. The end of the list is then
    // known, and `c` may stand there.
    expect(ids(reduce(firstPage, addToCurrentAssetList(page([])), healthy).currentAssetList)).toBe('b a c');
  });

  it('lists an asset once that moved to a later page meanwhile', () => {
    // The second page repeats `a`, which slid back after the first page was read. Its row keeps
    // the place it had, and just `c` is added behind.
    const state = reduce(
      setCurrentAssetList(page([asset('b', 'ALARM'), asset('a', 'ALARM')], true)),
      addToCurrentAssetList(page([asset('c', 'HEALTHY'), asset('a', 'HEALTHY')])),
    );
    expect(ids(state.currentAssetList)).toBe('b a c');
  });

  it('moves an asset whose state has changed', () => {
    const state = reduce(
      setCurrentAssetList(page([asset('b', 'WARNING'), asset('a', 'HEALTHY')])),
      updateAsset({ asset: asset('a', 'ALARM') }),
    );
    expect(ids(state.currentAssetList)).toBe('a b');
  });

  it('follows a change of what the service has found, however the search was spelt', () => {
    const renamed = asset('f', 'HEALTHY', { DisplayName: 'Fan 2' });
    // The lower-case filter would hide "Fan 2" in the reducer's own case-sensitive check. An
    // update replaces a listed row without asking that check, so the service's match stands.
    const state = reduce(
      setAssetFilter({ assetFilter: 'fan' }),
      setCurrentAssetList(page([{ ...renamed, DisplayName: 'Fan 1' }])),
      updateAsset({ asset: renamed }),
    );
    expect(state.currentAssetList).toEqual([renamed]);
  });

  it('keeps out what the filter hides', () => {
    const filter = setAssetFilter({ assetFilter: 'Fan' });
    const fan = asset('f', 'HEALTHY', { DisplayName: 'Fan 1' });
    // "Pump a" lacks the text "Fan" and is not inserted, while "Fan 1" is.
    const state = reduce(filter, createAsset({ asset: asset('a') }), createAsset({ asset: fan }));
    expect(ids(state.currentAssetList)).toBe('f');
  });
});

describe('what comes for an asset and its position', () => {
  it.each([
    ['changes them on screen', 'a', 'HEALTHY HEALTHY'],
    ['leaves others on screen alone', 'b', 'ALARM ALARM'],
    ['puts none on screen, as it would be old once they are opened', undefined, 'undefined undefined'],
  ])('%s', (_, shown, expected) => {
    // `shown` serves as the Id of both the asset and the position. The updates concern `a`, so
    // they replace what is on screen when it is `a`, and neither push `b` aside nor fill an empty
    // screen.
    const { currentAsset, currentPosition } = reduce(
      setCurrentAsset({ asset: shown ? asset(shown, 'ALARM') : undefined }),
      setCurrentPosition({ asset: shown ? position(shown, 'ALARM') : undefined }),
      updateAsset({ asset: asset('a', 'HEALTHY') }),
      updatePosition({ position: position('a', 'HEALTHY') }),
    );
    expect(`${currentAsset?.State} ${currentPosition?.State}`).toBe(expected);
  });
});

describe('a long list whose worst assets were read again', () => {
  // One alarm in front of three sound assets. If the last asset read again is sound, all unsound
  // ones must have been read, so a missing `d` is dropped while `c`, `b` and `a` stay behind. If
  // the last one is still an alarm, nothing is known of the sound ones, and all missing `shown`
  // assets leave the list.
  const shown = [asset('d', 'ALARM'), asset('c', 'HEALTHY'), asset('b', 'HEALTHY'), asset('a', 'HEALTHY')];
  it.each([
    [
      'has a new alarm in front',
      [asset('a', 'ALARM'), asset('d', 'ALARM'), asset('c', 'HEALTHY')],
      'a d c b',
    ],
    ['no longer holds what has recovered or gone', [asset('c', 'HEALTHY')], 'c b a'],
    [
      'leaves the sound ones to their pages when the alarms fill its own',
      ['d', 'x', 'w', 'v'].map((id) => asset(id, 'ALARM')),
      'd x w v',
    ],
  ])('%s', (_, AssetList, expected) => {
    const state = reduce(setCurrentAssetList(page(shown, true)), renewWorstAssets({ AssetList, shown }));
    expect(ids(state.currentAssetList)).toBe(expected);
  });
});

describe('a change made here', () => {
  const old = asset('a', 'HEALTHY');
  const stale = page([old, asset('b', 'HEALTHY')]);
  // A function, so that the change is stamped with the fake time of the running test. `a` goes
  // from HEALTHY to ALARM, which alters its sort key; an update that leaves the key alone would
  // not be stamped.
  const change = () =>
    reduce(
      setCurrentAssetList(stale),
      setCurrentAsset({ asset: old }),
      updateAsset({ asset: asset('a', 'ALARM') }),
    );

  it.each([
    ['an automatic refresh', setCurrentAssetList({ ...stale, isAutoRefresh: true })],
    ['a refreshed copy', updateAsset({ asset: old, isEventualConsistent: true })],
    ['the copy of the page on screen', setCurrentAsset({ asset: old })],
  ])('is not undone by %s within 8 seconds', (_, refresh) => {
    const changed = change();
    // Starts from the same `changed` state on each call. The reducer does not alter it, so the
    // second check is not influenced by the first.
    const shownAfter = (action: Action) => {
      const { currentAssetList, currentAsset } = assetsSlice.reducer(changed, action);
      return { currentAssetList, currentAsset };
    };
    const { currentAssetList, currentAsset } = changed;
    // At exactly 8000 ms the change is still protected; one millisecond later the same refresh
    // takes effect.
    vi.advanceTimersByTime(8000);
    expect(shownAfter(refresh)).toEqual({ currentAssetList, currentAsset });
    vi.advanceTimersByTime(1);
    expect(shownAfter(refresh)).not.toEqual({ currentAssetList, currentAsset });
  });

  it('does not hold back what has happened to other assets', () => {
    // `b` has no stamp, so its new alarm is taken from the refresh, while the outdated row of `a`
    // gives way to the one changed here.
    const AssetList = [asset('b', 'ALARM'), old];
    const refresh = setCurrentAssetList({ ...page(AssetList), isAutoRefresh: true });
    const { currentAssetList } = assetsSlice.reducer(change(), refresh);
    expect(currentAssetList.map(({ Id, State }) => `${Id} ${State}`)).toEqual(['b ALARM', 'a ALARM']);
  });

  it('outlasts a refresh that follows on another change', () => {
    // Moving `b` adds a second stamp and must keep that of `a`. The refresh then loses `b` and
    // gets the changed `a` back.
    const moved = assetsSlice.reducer(change(), moveAsset({ asset: { Id: 'b' } }));
    const refresh = setCurrentAssetList({ ...stale, isAutoRefresh: true });
    expect(assetsSlice.reducer(moved, refresh).currentAssetList).toEqual([asset('a', 'ALARM')]);
  });

  it('gives way to what the user asks for', () => {
    // Without `isAutoRefresh` the list is taken as it came, even though `a` was changed a moment
    // ago.
    expect(assetsSlice.reducer(change(), setCurrentAssetList(stale)).currentAssetList).toEqual(
      stale.AssetList,
    );
  });

  it('does not hold the list when the clock is set back', () => {
    const changed = change();
    // The stamp now lies an hour in the future. It must not count as recent, or the list would be
    // held until the clock had caught up.
    vi.setSystemTime(Date.now() - 3_600_000);
    const refresh = setCurrentAssetList({ ...stale, isAutoRefresh: true });
    expect(assetsSlice.reducer(changed, refresh).currentAssetList).toEqual(stale.AssetList);
  });

  it('leaves the copy to a page that opens later, so that a search takes only the row', () => {
    const copy = asset('a', 'HEALTHY', { DisplayName: 'Renamed elsewhere' });
    // With nothing on screen, the reducer falls back on the listed row. It lends the page its
    // state, connectivity and position count, while the name comes from the copy.
    const closed = assetsSlice.reducer(change(), setCurrentAsset({}));
    const { currentAsset } = assetsSlice.reducer(closed, setCurrentAsset({ asset: copy }));
    expect(currentAsset).toEqual({ ...copy, State: 'ALARM' });
  });

  it('does not keep the page of a moved asset empty', () => {
    // The moved asset is stamped but no longer listed, so there is no known row to borrow from.
    // The page must then show the copy itself, and the list must stay without `a`.
    const state = reduce(
      setCurrentAssetList(stale),
      moveAsset({ asset: old }),
      setCurrentAsset({ asset: undefined }),
      setCurrentAsset({ asset: old }),
    );
    expect(state.currentAsset).toEqual(old);
    expect(ids(state.currentAssetList)).toBe('b');
  });
});

describe('what was just created or deleted here', () => {
  const pump = asset('pump', 'WARNING');
  const bearing = position('bearing', 'HEALTHY');
  // One round of polling: the asset list, then the positions of `a`. Asset `a` itself is not
  // listed, so its positions change no asset here.
  const poll = (assets: AssetRecord[], PositionList: PositionRecord[]) => [
    setCurrentAssetList({ ...page(assets), isAutoRefresh: true }),
    setPositions({ AssetId: 'a', PositionList }),
  ];
  // Serves both as the first load and as the outdated answer that follows the changes.
  const before = poll([pump], [bearing]);
  const creations = [
    createAsset({ asset: asset('fan') }),
    createPosition({ position: position('motor', 'UNKNOWN') }),
  ];
  const deletions = [deleteAsset({ asset: pump }), deletePosition({ position: bearing })];
  // Here the service knows the new records already. A creation only guards against absence, so the
  // states it reports replace the local ones.
  const inAlarm = poll([asset('fan', 'ALARM'), pump], [bearing, position('motor', 'ALARM')]);

  it.each([
    ['stays while the lists lack it', creations, before, 'pump WARNING, fan, bearing HEALTHY, motor UNKNOWN'],
    ['stays away while the lists hold it', deletions, before, ''],
    [
      'shows what the lists tell of it',
      creations,
      inAlarm,
      'fan ALARM, pump WARNING, bearing HEALTHY, motor ALARM',
    ],
  ])('%s', (_, changes, polled, expected) => {
    const changed = reduce(...before, ...changes);
    const shown = () => {
      const { currentAssetList, positionLists } = polled.reduce(assetsSlice.reducer, changed);
      const records = [...currentAssetList, ...(positionLists.a ?? [])];
      return records.map(({ Id, State = '' }) => `${Id} ${State}`.trim()).join(', ');
    };
    vi.advanceTimersByTime(8000);
    expect(shown()).toBe(expected);
    vi.advanceTimersByTime(1);
    // Once the window is over the lists decide alone: created records they lack disappear, and
    // deleted ones they hold return.
    expect(shown()).toBe(polled === before ? 'pump WARNING, bearing HEALTHY' : expected);
  });

  it('is not taken from the next list where it belongs to a page that was not loaded', () => {
    const fan = asset('fan', 'HEALTHY');
    const refresh = setCurrentAssetList({ ...page([pump, fan]), isAutoRefresh: true });
    // `fan` sorts behind `pump` while more pages follow, so it is not inserted and gets no stamp.
    // A stamp without a row would read as a deletion and take `fan` out of the refreshed list.
    const state = reduce(setCurrentAssetList(page([pump], true)), createAsset({ asset: fan }), refresh);
    expect(ids(state.currentAssetList)).toBe('pump fan');
  });
});

describe('an asset with its positions', () => {
  const alarming = position('p1', 'ALARM');
  // The positions lift `a` from HEALTHY to ALARM, so each case starts with `a` in front of `b`.
  // This load leaves no stamp on `a`, so later positions may still change it.
  const loaded = [
    setCurrentAssetList(page([asset('b', 'WARNING'), asset('a', 'HEALTHY', { PositionCount: 2 })])),
    setCurrentAsset({ asset: asset('a', 'HEALTHY') }),
    setPositions({ AssetId: 'a', PositionList: [alarming, position('p2', 'HEALTHY')] }),
  ];

  // The expected text gives state, connectivity and position count. Removing the alarming `p1`,
  // for example, leaves the healthy `p2`, hence "HEALTHY ONLINE 1".
  it.each([
    ['takes the worst state', createPosition({ position: position('p3', 'WARNING') }), 'ALARM ONLINE 3'],
    ['recovers with its worst position', deletePosition({ position: alarming }), 'HEALTHY ONLINE 1'],
    [
      'is offline with any of them',
      updatePosition({ position: { ...alarming, ConnectivityState: 'OFFLINE' } }),
      'ALARM OFFLINE 2',
    ],
    [
      'is not offline for a position without a sensor',
      updatePosition({ position: { ...alarming, State: 'UNKNOWN', ConnectivityState: 'OFFLINE' } }),
      'HEALTHY ONLINE 2',
    ],
    [
      'forgets what a removed sensor reported',
      updatePositionDeleteSensor({ position: alarming }),
      'HEALTHY ONLINE 2',
    ],
  ])('%s', (_, action, expected) => {
    const { currentAsset, currentAssetList } = reduce(...loaded, action);
    const summary = (entry?: AssetRecord) =>
      `${entry?.State} ${entry?.ConnectivityState} ${entry?.PositionCount}`;
    expect(summary(currentAsset)).toBe(expected);
    expect(summary(currentAssetList.find(({ Id }) => Id === 'a'))).toBe(expected);
    // The row must move with its state: an alarm stands before the warning of `b`, a healthy asset
    // behind it.
    expect(ids(currentAssetList)).toBe(expected.startsWith('ALARM') ? 'a b' : 'b a');
  });

  // The last case passes a freshly built `listed`. The reducer compares it by identity with the
  // current row, so any other object means the row has been replaced since the request, and the
  // empty list may not reset the state.
  it.each([
    [
      'all of its positions',
      setPositions({ AssetId: 'a', PositionList: [position('p2', 'WARNING')] }),
      'WARNING',
    ],
    [
      'no position that was read alone',
      updatePosition({ position: position('p1', 'HEALTHY'), isEventualConsistent: true }),
      'ALARM',
    ],
    [
      'no positions that were asked for before the list told its state',
      setPositions({ AssetId: 'a', PositionList: [], listed: asset('a', 'HEALTHY') }),
      'ALARM',
    ],
  ])('follows %s', (_, action, expected) => {
    const { currentAsset, currentAssetList } = reduce(...loaded, action);
    expect([currentAsset?.State, currentAssetList.find(({ Id }) => Id === 'a')?.State]).toEqual([
      expected,
      expected,
    ]);
  });

  it('is not put back by positions that do not know yet what was changed here', () => {
    // This changes the aggregate and thereby stamps `a`. The outdated positions are still stored,
    // but the asset does not follow them while the stamp is fresh.
    const acknowledged = updatePosition({ position: position('p1', 'NEEDS_MAINTENANCE') });
    const stale = setPositions({ AssetId: 'a', PositionList: [alarming] });
    expect(reduce(...loaded, acknowledged, stale).currentAsset?.State).toBe('NEEDS_MAINTENANCE');
  });

  it('keeps its state while its other positions are not loaded', () => {
    // Takes the first action alone, so no positions of `a` are loaded. One created position can't
    // stand for the two that the list counts, so state and count stay, though the position itself
    // is stored.
    const [list] = loaded;
    const state = reduce(...(list ? [list] : []), createPosition({ position: alarming }));
    expect(state.currentAssetList[1]).toMatchObject({ State: 'HEALTHY', PositionCount: 2 });
    expect(state.positionLists.a).toEqual([alarming]);
  });
});
