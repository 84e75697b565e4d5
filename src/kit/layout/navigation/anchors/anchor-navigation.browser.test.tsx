/*
 * Mounts the navigation in a fixed box over sections of known heights and drives it by scrolling,
 * by new props and by a click. The active entry is read from aria-current, while mocks record what
 * the owner hears. Which section counts depends on the window's height, so the expected names hold
 * for the sizes given at Handbook.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { Anchor } from './anchor';
import { AnchorNavigation, type AnchorNavigationProps } from './anchor-navigation';

const anchors: Anchor[] = ['Mounting', 'Pairing', 'Care'].map((text) => ({
  text,
  href: `#${text}`,
  level: 1,
}));

/** Sections of 300, 2000 and 40 px below a header of 100 px, in a window of 800 px. */
function Handbook(props: Partial<AnchorNavigationProps>) {
  const heights = [300, 2000, 40];
  return (
    <>
      <div style={{ position: 'fixed', top: 0 }}>
        <AnchorNavigation anchors={anchors} {...props} />
      </div>
      <div style={{ height: 100 }} />
      {anchors.map(({ text }, index) => (
        <section key={text} id={text} style={{ height: heights[index] }} />
      ))}
    </>
  );
}

/**
 * Entries that aren't active have no aria-current at all, so this is undefined when no section
 * counts.
 */
const getActive = () => document.querySelector('[aria-current="true"]')?.textContent;

test('the section being read is marked as the page scrolls', async () => {
  const onActiveHrefChange = vi.fn();
  const { rerender } = await render(<Handbook onActiveHrefChange={onActiveHrefChange} />);
  const scrollTo = async (top: number, active: string | undefined) => {
    // The scroll event and the render that follows it come later, so the mark is waited for.
    window.scrollTo(0, top);
    await vi.waitFor(() => expect(getActive()).toBe(active));
  };
  // Mounting reaches from 100 to 400 px and is wholly in view. At the page's end the last section
  // counts, however short it is.
  await scrollTo(0, 'Mounting');
  await scrollTo(document.body.scrollHeight, 'Care');
  // The long section fills the window: the one before it is the last that was read.
  await scrollTo(600, 'Mounting');
  await expect
    .poll(() => onActiveHrefChange.mock.calls.map(([{ detail }]) => detail.text))
    .toEqual(['Mounting', 'Care', 'Mounting']);

  await scrollTo(0, 'Mounting');
  // With 120 px covered, Mounting's top at 100 px is too high to count, and at scroll position 0
  // no section that was passed stands in for it.
  await rerender(<Handbook scrollSpyOffset={120} />);
  expect(getActive()).toBeUndefined();
  await rerender(<Handbook activeHref="#Pairing" />);
  expect(getActive()).toBe('Pairing');
});

/** Makes its anchors anew with every render, as most owners do, and keeps the one that it hears of. */
function SectionKeeper({ onHeard }: { onHeard: (text: string | undefined) => void }) {
  const [section, setSection] = useState<Anchor>();
  return (
    <Handbook
      anchors={anchors.map((anchor) => ({ ...anchor }))}
      activeHref="#Care"
      ariaLabelledby={section?.text}
      onActiveHrefChange={({ detail }) => {
        onHeard(detail?.text);
        // Keeping the anchor renders the owner again, with new anchor objects that hold the same
        // addresses. If the report depended on the objects' identity, each report would cause the
        // next.
        setSection(detail);
      }}
    />
  );
}

test('an owner who keeps the section being read hears of it once', async () => {
  const onHeard = vi.fn();
  await render(<SectionKeeper onHeard={onHeard} />);
  await expect.element(page.getByRole('navigation')).toHaveAttribute('aria-labelledby', 'Care');
  expect(onHeard.mock.calls).toEqual([['Care']]);
});

test('an entry that is followed can keep the page where it is', async () => {
  // Preventing the component's event also prevents the click's default, so the browser doesn't
  // jump to the section and scrollY stays 0.
  const onFollow = vi.fn((event: { preventDefault(): void }) => event.preventDefault());
  await render(<Handbook onFollow={onFollow} />);
  await page.getByRole('link', { name: 'Care' }).click();
  expect(onFollow).toHaveBeenCalledWith(expect.objectContaining({ detail: anchors[2] }));
  expect(window.scrollY).toBe(0);
});
