/*
 * Checks how widgetized components choose between their local, published and skeleton forms, with
 * the module loader mocked so that each test decides what arrives. The flags object is shared and
 * changed in place: the first test turns the widget on and the later ones rely on that, so their
 * order matters. Loads are remembered by document, which is why the later tests render into
 * frames.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { createWidgetLoaderPart } from './create-widget-loader-part';
import { createWidgetizedComponent } from './create-widgetized-component';
import { loadQuentaModule } from './load-quenta-module';

// The spy option keeps the module's real exports but records their calls, so a test can replace
// the result of one function.
vi.mock('./load-quenta-module', { spy: true });

/**
 * The window holds this very object, so setting a property later is enough to switch the widget
 * on.
 */
const flags: { appLayoutWidget?: boolean } = {};
Object.assign(window, { [Symbol.for('kelvraui-global-flags')]: flags });
document.body.classList.add('kelvraui-visual-refresh');

interface RegionProps {
  name: string;
}
const LocalToolbar = ({ name }: RegionProps) => <p>{name}: toolbar.</p>;
const LocalDrawer = ({ name }: RegionProps) => <p>{name}: drawer.</p>;
const PublishedToolbar = ({ name }: RegionProps) => <p>{name}: published toolbar.</p>;
const PublishedDrawer = ({ name }: RegionProps) => <p>{name}: published drawer.</p>;
const BrokenToolbar = () => {
  throw new Error('Made for another page');
};
const Skeleton = ({ name }: RegionProps) => <i>{name}: loading.</i>;

const Toolbar = createWidgetizedComponent(LocalToolbar)(
  createWidgetLoaderPart({ partName: 'Toolbar', Fallback: LocalToolbar }),
);
/**
 * Only the drawer has a skeleton, so its text tells a part that is still awaited from one that
 * fell back.
 */
const Drawer = createWidgetizedComponent(LocalDrawer)(
  createWidgetLoaderPart({ partName: 'Drawer', Fallback: LocalDrawer, Skeleton }),
);

/**
 * Leaving the drawer out at first lets a test mount it after the load has settled.
 */
function Page({ hasDrawer = true }) {
  return (
    <>
      <Toolbar name="Hall" />
      {hasDrawer && <Drawer name="Hall" />}
    </>
  );
}

test('the parts of a page share one load of the widget, which is only asked for where the flag is set', async () => {
  // The drawer is missing from what is published, so it stays at its skeleton while the toolbar is
  // replaced.
  vi.mocked(loadQuentaModule).mockResolvedValue(() => ({ Toolbar: PublishedToolbar }));
  const { container, rerender } = await render(<Page />);
  expect(container.textContent).toBe('Hall: toolbar.Hall: drawer.');
  expect(loadQuentaModule).not.toHaveBeenCalled();

  flags.appLayoutWidget = true;
  await rerender(<Page />);
  await vi.waitFor(() => expect(container.textContent).toBe('Hall: published toolbar.Hall: loading.'));
  expect(loadQuentaModule).toHaveBeenCalledOnce();
});

test('a published part that cannot be drawn gives way to the local one', async () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.mocked(loadQuentaModule).mockResolvedValue(() => ({ Toolbar: BrokenToolbar, Drawer: PublishedDrawer }));
  const container = addFrame();
  await render(<Page />, { container });
  await vi.waitFor(() => expect(container.textContent).toBe('Hall: toolbar.Hall: published drawer.'));
  // One report for one broken part: the error is contained, and the drawer beside it still comes
  // from the widget.
  expect(report).toHaveBeenCalledOnce();
});

test('a page whose widget cannot be loaded shows its own parts, also later ones', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const failure = new Error('Failed to load module');
  // The reset drops the calls counted in earlier tests; without it the check for a single call
  // below would fail.
  vi.mocked(loadQuentaModule).mockReset().mockRejectedValue(failure);
  const container = addFrame();

  const { rerender } = await render(<Page hasDrawer={false} />, { container });
  await vi.waitFor(() => expect(container.textContent).toBe('Hall: toolbar.'));
  // The drawer mounts after the failure and gets the remembered result, so there is neither a
  // second load nor a second warning.
  await rerender(<Page />);
  await vi.waitFor(() => expect(container.textContent).toBe('Hall: toolbar.Hall: drawer.'));
  expect(loadQuentaModule).toHaveBeenCalledOnce();
  expect(warn.mock.calls).toEqual([['Failed to load app layout widget', failure]]);
});

/** Each page loads the widget once for good, so a test needs one of its own. */
function addFrame(): HTMLElement {
  const frame = document.body.appendChild(document.createElement('iframe'));
  onTestFinished(() => frame.remove());
  // An element in here has the frame's document as its owner, and so gets a load apart from that
  // of the main page.
  return frame.contentDocument?.body as HTMLElement;
}
