/*
 * Tests the simulated phone itself: its secret storage, its restarts, what started the app and its
 * in-app browser. A page is opened at the phone's address before each test, and restart loads it
 * again with other settings or a reason for starting. Storage is reached through window.phoneShell
 * inside the page, so those steps run in evaluate and get their values as arguments or results.
 * What one test stores is gone in the next, as each has a context of its own.
 */
import type { Page } from 'playwright';
import { beforeEach, expect, inject, test } from 'vitest';
import { openPage } from './open-page';
import { signIn } from './sign-in';

const browserForm = inject('programAddress');
const phoneForm = browserForm.replace('localhost', 'phone.localhost');

let page: Page;

beforeEach(async () => {
  page = await openPage();
  await page.goto(phoneForm);
});

/** Restarts the app on a phone with other settings, or because of a tapped link or push. */
async function restart(...options: Parameters<typeof window.phoneSimulator.restart>) {
  // The load is awaited from before the restart, so that the next step can't run in the old
  // document. evaluate passes on a single argument, so the options travel as one array and are
  // spread in the page.
  await Promise.all([
    page.waitForEvent('load'),
    page.evaluate((restartOptions) => window.phoneSimulator.restart(...restartOptions), options),
  ]);
}

test('a browser has nothing of a phone', async () => {
  await page.goto(browserForm);
  const names = ['phoneShell', 'apnsPlugin', 'eciesPlugin', 'hideScreenPlugin'];
  // Returns the names it found, so a failure tells which facility is there.
  expect(await page.evaluate((facilities) => facilities.filter((name) => name in window), names)).toEqual([]);
});

test('secrets outlast a restart, and a phone without a screen lock keeps none', async () => {
  const readSecret = () =>
    page.evaluate(async () => {
      // Each ?. ends the chain early where a facility is missing, which gives undefined for
      // 'missing' below. With 'locked' the storage is there but rejects.
      const store = await window.phoneShell?.secureStorage?.open('quessel');
      return store?.get('note');
    });
  await page.evaluate(async () => {
    const store = await window.phoneShell?.secureStorage?.open('quessel');
    await store?.set('note', 'secret');
  });
  await restart();
  expect(await readSecret()).toBe('secret');
  await restart({ secureStorage: 'locked' });
  await expect(readSecret()).rejects.toThrow('no screen lock');
  await restart({ secureStorage: 'missing' });
  expect(await readSecret()).toBeUndefined();
});

test('a phone that keeps silent about its secrets says so, and signs nobody out', async () => {
  page = await signIn('phone', 'Viewer');
  await page.getByTestId('toggle-menu').waitFor();
  // Installed before the restart, so that the new document runs on it from the start and its
  // waiting can be cut short.
  await page.clock.install();
  await restart({ secureStorage: 'silent' });
  await page.clock.fastForward(20_000);
  await page.getByRole('heading', { name: "Can't load the page" }).waitFor();
  expect(await page.evaluate(() => localStorage.getItem('state'))).not.toContain('sessionToken');
  await restart({ secureStorage: 'available' });
  // The menu comes back without a new sign-in: the session outlasted the silence.
  await page.getByTestId('toggle-menu').waitFor();
});

test('what started the app reaches the listeners that come later', async () => {
  await restart({ platform: 'ios' }, { link: 'https://plant.example/#/settings', push: { type: 'ALARM' } });
  const heard = await page.evaluate(async () => {
    // The listeners are added after deviceready, so the link and the push that started the app
    // must have been held back for them.
    await new Promise((resolve) => document.addEventListener('deviceready', resolve));
    const link = new Promise((resolve) => window.phoneShell?.deepLinks?.onLink(resolve));
    const push = new Promise((resolve) => window.apnsPlugin?.onNotification(resolve));
    return Promise.all([link, push]);
  });
  expect(heard).toEqual([
    'https://plant.example/#/settings',
    { payload: { data: { type: 'ALARM' } }, wasTapped: true },
  ]);
});

test('the in-app browser reports the address that it is sent back to', async () => {
  const answer = `${phoneForm}/?code=1&state=2#/auth/sso`;
  const events = await page.evaluate(
    (address) =>
      new Promise((resolve) => {
        const reported: string[] = [];
        const view = window.phoneShell?.inAppBrowser?.open('/simulated/phone.js', '_blank');
        view?.addEventListener('loadstart', ({ url }) => {
          reported.push(url);
          const frame = document.querySelector('html > div')?.shadowRoot?.querySelector('iframe');
          // The first loadstart is that of the opened script and sends the frame on to the answer.
          // The one for the answer closes the view, and its exit event resolves the promise with
          // the addresses collected.
          if (url === address) view.close();
          else if (frame) frame.src = address;
        });
        view?.addEventListener('exit', () => resolve(reported));
      }),
    answer,
  );
  expect(events).toContain(answer);
});
