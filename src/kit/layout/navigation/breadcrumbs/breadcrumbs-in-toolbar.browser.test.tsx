/*
 * Follows one breadcrumb group that renders its own path until a layout registers, then renders
 * nothing while the layout's callback gets its changed items, and null once it is unmounted.
 */
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { pluginApi } from '#src/kit/core/plugins/plugin-api';
import { BreadcrumbGroup } from './breadcrumb-group';

document.body.classList.add('kelvraui-visual-refresh');
// Symbol.for gives the same key in every module, so the flag can be read without a shared import.
Object.assign(window, { [Symbol.for('kelvraui-global-flags')]: { appLayoutToolbar: true } });

test('the path goes to the toolbar of the layout, which also hears of its changes', async () => {
  const show = vi.fn();
  const { container, rerender } = await render(<BreadcrumbGroup items={[{ text: 'Works' }]} />);
  expect(container.textContent).toContain('Works');
  const release = pluginApi.kelvrauiPluginsInternal.breadcrumbs.registerAppLayout(show);
  // The group gives way in a later render, so its empty container is polled for.
  await expect.poll(() => container.childElementCount).toBe(0);
  await rerender(<BreadcrumbGroup items={[{ text: 'Boiler house' }]} />);
  await vi.waitFor(() =>
    expect(show).toHaveBeenLastCalledWith(expect.objectContaining({ items: [{ text: 'Boiler house' }] })),
  );
  await rerender(null);
  await vi.waitFor(() => expect(show).toHaveBeenLastCalledWith(null));
  release?.();
});
