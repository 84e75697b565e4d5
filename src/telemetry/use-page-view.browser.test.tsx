/*
 * Drives the hook through a run of page names, with a growing list as the recorder, to show which
 * renders lead to a record.
 */
import { expect, test } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { setPageViewRecorder, usePageView } from './use-page-view';

test('a page on screen is recorded once for each of its names, also by a recorder that comes late', async () => {
  const pages: string[] = [];
  setPageViewRecorder({ recordPageView: (page) => pages.push(page) });
  const { rerender } = await renderHook((name?: string) => usePageView(name ?? ''));
  // The second 'assets' leaves the effect's dependency as it was, so three renders give two
  // records.
  for (const name of ['assets', 'assets', 'users']) await rerender(name);
  setPageViewRecorder(undefined);
  await rerender('settings');
  expect(pages).toEqual(['assets', 'users']);

  setPageViewRecorder({ recordPageView: (page) => pages.push(`late: ${page}`) });
  expect(pages.slice(2)).toEqual(['late: settings']);
});
