/*
 * Drives the selector in a real browser, through an owner that keeps the resource as an
 * application would. The tests follow the focus through the dialog, the handling of late and
 * failed answers, and the moment at which mistakes are told. Each change passes through one shared
 * spy, from which the expected resource and error are read.
 */
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { findViolations } from '#gallery/find-violations';
import { CellaroResourceSelector, type CellaroResourceSelectorProps } from './cellaro-resource-selector';
import type { CellaroVersion } from './cellaro-store';
import { cellaroStore, cellaroTexts } from './fixture-store';

const onChange = vi.fn();
const getLastChange = () => onChange.mock.lastCall?.[0].detail;
// The void matters: mockClear returns the mock, and Vitest would call a function returned from
// beforeEach as a cleanup.
beforeEach(() => void onChange.mockClear());

/**
 * A test may replace the loaders, texts and selectable types, but resource and onChange come after
 * the spread and stay with this owner.
 */
function Owner({ uri = '', ...props }: Partial<CellaroResourceSelectorProps> & { uri?: string }) {
  const [resource, setResource] = useState({ uri });
  return (
    <CellaroResourceSelector
      {...cellaroStore}
      i18nStrings={cellaroTexts}
      selectableItemsTypes={['objects', 'versions']}
      {...props}
      resource={resource}
      onChange={(event) => {
        onChange(event);
        setResource(event.detail.resource);
      }}
    />
  );
}

const address = page.getByRole('searchbox', { name: 'Address in Cellaro' });
const versions = page.getByRole('button', { name: /^Version/ });
const browse = page.getByRole('button', { name: 'Browse Cellaro' });

/**
 * Opens the list to read its options and closes it again, so that the next step finds the page as
 * before.
 */
async function getVersions() {
  await versions.click();
  const labels = page
    .getByRole('option')
    .elements()
    .map(({ textContent }) => textContent);
  await userEvent.keyboard('{Escape}');
  return labels;
}

test('keys alone lead from a bucket to a version, and back to the address', async () => {
  await render(<Owner />);
  browse.element().focus();
  await userEvent.keyboard('{Enter}');
  // Bucket, folder, object: each link leads one level down and replaces the table.
  for (const name of ['north-hall', 'measurements/', 'pump-2.csv']) {
    const link = page.getByRole('dialog').getByRole('button', { name });
    await expect.element(link).toBeVisible();
    link.element().focus();
    await userEvent.keyboard('{Enter}');
    // The link that had the focus is gone with its table, so the focus must land in the new
    // filter. Its name changes with the level, hence the pattern.
    await expect.element(page.getByRole('searchbox', { name: /^Find/ })).toHaveFocus();
  }
  // Reaching the versions is not yet a choice. The name must be exact, since 'Choose a version'
  // contains it too.
  await expect.element(page.getByRole('button', { name: 'Choose', exact: true })).toBeDisabled();
  const version = page.getByRole('radio', { name: 'v2' });
  await expect.element(version).toBeInTheDocument();
  expect(await findViolations()).toEqual([]);
  version.element().focus();
  await userEvent.keyboard(' ');
  page.getByRole('button', { name: 'Choose', exact: true }).element().focus();
  await userEvent.keyboard('{Enter}');

  const resource = { uri: 'cellaro://north-hall/measurements/pump-2.csv', versionId: 'v2' };
  expect(getLastChange()).toEqual({ resource });
  await expect.element(address).toHaveFocus();
  // The bar has looked up the versions of the chosen address and shows v2 by its date.
  await expect.element(versions).toHaveTextContent('April 12');
});

test('the button that clears the filter gives it the focus', async () => {
  await render(<Owner />);
  await browse.click();
  const filter = page.getByRole('searchbox', { name: 'Find buckets' });
  await filter.fill('nowhere');
  await page.getByRole('button', { name: 'Clear filter' }).click();
  await expect.element(filter).toHaveFocus();
  await expect.element(filter).toHaveValue('');
});

test('only rows that have arrived count as an update', async () => {
  const fetchBuckets = vi.fn(cellaroStore.fetchBuckets);
  await render(<Owner fetchBuckets={fetchBuckets} />);
  await browse.click();
  const bucket = page.getByRole('button', { name: 'north-hall' });
  await expect.element(bucket).toBeVisible();

  const refresh = page.getByRole('button', { name: 'Refresh' });
  // Only the next call fails; the refresh after it gets the usual answer.
  fetchBuckets.mockRejectedValueOnce(new Error('The store does not answer.'));
  await refresh.click();
  await expect.element(bucket).toBeVisible();
  // Gives a caption that should not come the time to appear; checked at once, its absence would
  // prove nothing.
  await new Promise((resolve) => setTimeout(resolve, 50));
  // Neither the first load nor the failed refresh counts, though the rows are still there.
  expect(page.getByText('Last updated').elements()).toEqual([]);
  await refresh.click();
  await expect.element(page.getByText('Last updated').first()).toBeVisible();
});

test('only the versions of the present address are offered, however late an answer comes', async () => {
  // Keeps the resolver of each request by its path, so the test decides when and in what order the
  // answers come.
  const answers = new Map<string, (versions: CellaroVersion[]) => void>();
  const fetchVersions = vi.fn(
    (_: string, path: string) =>
      new Promise<CellaroVersion[]>((resolve, reject) => {
        if (path === 'lost') reject(new Error('The store does not answer.'));
        else answers.set(path, resolve);
      }),
  );
  // Does nothing for a path that has not been asked for, so the request must be out before this is
  // called.
  const answer = (path: string) => answers.get(path)?.([{ VersionId: path, LastModified: path }]);
  await render(<Owner uri="cellaro://north-hall/a" fetchVersions={fetchVersions} />);
  expect(fetchVersions).toHaveBeenCalledWith('north-hall', 'a');
  // The versions of the first address are still on their way, and meanwhile browsing is held back.
  await expect.element(browse).toHaveAttribute('aria-disabled', 'true');

  await address.fill('cellaro://north-hall/b');
  await expect.element(browse).not.toHaveAttribute('aria-disabled');
  await userEvent.tab();
  answer('b');
  // The answer to the older request comes last and must not replace the versions of b.
  answer('a');
  expect(await getVersions()).toEqual(['b']);

  await address.fill('cellaro://north-hall/lost');
  await userEvent.tab();
  // After a failure there is no version to choose, yet browsing must stay possible.
  await expect.element(versions).toBeDisabled();
  await expect.element(browse).not.toHaveAttribute('aria-disabled');

  // Asking for b again stores a new resolver under the same path, so the next answer settles the
  // new request.
  await address.fill('cellaro://north-hall/b');
  await userEvent.tab();
  answer('b');
  expect(await getVersions()).toEqual(['b']);
});

test('a click that leaves the address for the dialog opens it, though versions are being loaded', async () => {
  // The promise never settles, so the versions stay loading. The click also takes the focus from
  // the address, and must still count for the button.
  await render(<Owner fetchVersions={() => new Promise(() => {})} />);
  await address.fill('cellaro://north-hall/a');
  await browse.click();
  await expect.element(page.getByRole('dialog')).toBeVisible();
});

test('mistakes are told once the address has been left, and then with every key', async () => {
  await render(<Owner />);
  await address.click();
  await userEvent.keyboard('no');
  expect(getLastChange().errorText).toBeUndefined();
  await userEvent.tab();
  expect(getLastChange()).toEqual({
    resource: { uri: 'no' },
    errorText: 'The address must begin with cellaro://',
  });
  // No further tab is needed now. The scheme is right this time, so the two letters of the bucket
  // fail on length.
  await address.fill('cellaro://no');
  expect(getLastChange().errorText).toBe('The bucket must have 3 to 63 characters.');
});
