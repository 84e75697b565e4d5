/*
 * Checks how several layouts become one set of toolbar props: the order decides who shows a thing,
 * labels are merged one by one, and labels alone give null.
 */
import { expect, test, vi } from 'vitest';
import { mergeAppLayoutProps, type ToolbarProps } from './merge-app-layout-props';

const layout = (props: Partial<ToolbarProps>) => props as ToolbarProps;

test('the first layout that has something shows it, and later labels count only where there are any', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const own = layout({
    ariaLabels: { tools: 'Help', navigation: 'Sites' },
    navigation: 'Sites',
    navigationOpen: true,
  });
  const others = [
    {},
    layout({
      ariaLabels: { tools: 'Guide', navigation: undefined },
      navigation: 'Machines',
      navigationOpen: false,
      drawers: [],
      activeDrawerId: 'Notes',
    }),
  ];
  // toEqual passes over undefined keys, such as the handlers and focus refs these layouts leave
  // out.
  expect(mergeAppLayoutProps(own, others)).toEqual({
    ariaLabels: { tools: 'Guide', navigation: 'Sites' },
    hasNavigation: true,
    navigationOpen: true,
    drawers: [],
    activeDrawerId: 'Notes',
  });
  // Two layouts have a navigation but just one has drawers, so a single claim is contested.
  expect(warn).toHaveBeenCalledOnce();
  warn.mockRestore();
});

test('labels alone make no toolbar', () => {
  expect(mergeAppLayoutProps(layout({ ariaLabels: { tools: 'Help' } }), [])).toBeNull();
});
