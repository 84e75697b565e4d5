/*
 * Draws a breadcrumb and a side navigation on a page set up as a simulated console, then checks
 * both what appears and what the console is told. The set-up installs the host in the parent
 * window and keeps its collected reports in a shared variable, which the test filters by receiver.
 * Rendering starts the load, the visible link shows that it has ended, and only then are the parts
 * and the reports compared.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { BreadcrumbGroup } from '#src/kit/layout/navigation/breadcrumbs/breadcrumb-group';
import { SideNavigation } from '#src/kit/layout/navigation/side/side-navigation';
import { hostConsole } from '../../../../simulators/console/page/console-host';
import {
  openConsolePage,
  signOutOfConsole,
  writeConsoleTags,
} from '../../../../simulators/console/page/console-page';

let reports: ReturnType<typeof hostConsole>;

beforeAll(() => {
  // The flag and the body class have to be in place before the first render, because the widget is
  // only asked for where the flag is set.
  Object.assign(window, { [Symbol.for('kelvraui-global-flags')]: { appLayoutWidget: true } });
  document.body.classList.add('kelvraui-visual-refresh');
  reports = hostConsole(window.parent);
  writeConsoleTags(window.parent.document);
  openConsolePage();
});
afterAll(() => {
  reports.leave();
  // These tags are in the parent document, which outlives what the test renders, so they are taken
  // out by hand.
  for (const tag of window.parent.document.querySelectorAll('meta[data-console]')) tag.remove();
  signOutOfConsole();
});

test('in a console the page shows the parts that it publishes, and the console learns how they came', async () => {
  await render(
    <>
      <BreadcrumbGroup items={[{ text: 'Plants', href: '#plants' }]} />
      <SideNavigation
        header={{ text: 'Norholm works', href: '#' }}
        items={[{ type: 'link', text: 'Pumps', href: '#pumps' }]}
      />
    </>,
  );
  await expect.element(page.getByRole('link', { name: 'Pumps' })).toBeVisible();
  const shown = [...document.querySelectorAll('[data-part]')].map((part) => part.getAttribute('data-part'));
  expect(shown).toEqual(['BreadcrumbGroup', 'SideNavigation']);

  const told = (receiver: string) => reports.get().filter(({ to }) => to === receiver);
  // Reports may arrive after the parts are visible, hence the wait; the second one is examined
  // below.
  await vi.waitFor(() => expect(told('Broker')).toHaveLength(2));
  const packageName = '@orvanta/kelvraui-widget-app-layout';
  expect(told('Broker')[1]?.content).toMatchObject({
    publicEvent: true,
    event: {
      type: 'quenta-import-package',
      quentaMetadata: { packageName, versionId: '3.0.1', statusCode: 200 },
    },
  });
  expect(told('Metrics function')).toHaveLength(1);
  expect(told('Metrics function')[0]?.content).toMatchObject([
    { customDimensions: [{ dimensionValue: `${packageName}@3` }] },
    [packageName],
    expect.arrayContaining([{ propertyName: 'quentaRegion', propertyValue: 'north-1' }]),
  ]);
  // The inner pair survives because flatMap removes one level only; other names yield an empty
  // list and vanish.
  const logged = told('Client log').flatMap(({ name, content }) =>
    name.startsWith('quenta') ? [[name, (content as unknown[])[0]]] : [],
  );
  // Each key stands for two metrics: 200 gives quentaM200 and quentaM200_wdgtpplyt, so six keys
  // make twelve entries. The load time varies, so any number will do for L.
  const values = { E: 0, L: expect.any(Number), 200: 1, '2xx': 1, '4xx': 0, '5xx': 0 };
  expect(Object.fromEntries(logged)).toEqual(
    Object.fromEntries(
      Object.entries(values).flatMap(([key, value]) => [
        [`quentaM${key}`, value],
        [`quentaM${key}_wdgtpplyt`, value],
      ]),
    ),
  );
});
