/*
 * Places a component inside two nested regions and reads the classes and the motion setting that
 * it finds around itself. Changing a class on the outer region then has to reach it without a new
 * render from the test.
 */
import { useRef } from 'react';
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { useInheritedModeClasses, useNoMotion } from './mode-classes';

test('finds the modes of the nearest surroundings and follows their changes', async () => {
  const { container, getByRole } = await render(
    <div className="kelvraui-context-alert kelvraui-dark-mode">
      <div className="region kelvraui-context-top-navigation">
        <Looks />
      </div>
    </div>,
  );
  const looks = getByRole('status');
  // Dark mode is found on the outer element, but the context is that of the inner one: the nearer
  // region hides 'alert'.
  await expect
    .element(looks)
    .toHaveTextContent(
      'moving kelvraui-corvexa-dark-mode kelvraui-dark-mode kelvraui-context-top-navigation',
    );

  const surroundings = container.firstElementChild as HTMLElement;
  // This replaces the whole attribute, so dark mode goes as well. The observer reports later,
  // hence the waiting expectation.
  surroundings.className = 'kelvraui-compact-mode kelvraui-motion-disabled';
  await expect
    .element(looks)
    .toHaveTextContent(
      'still kelvraui-corvexa-compact-mode kelvraui-compact-mode kelvraui-context-top-navigation',
    );
});

function Looks() {
  const element = useRef<HTMLOutputElement>(null);
  const classes = useInheritedModeClasses(element);
  const isStill = useNoMotion(element);
  return (
    <output ref={element}>
      {isStill ? 'still' : 'moving'} {classes}
    </output>
  );
}
