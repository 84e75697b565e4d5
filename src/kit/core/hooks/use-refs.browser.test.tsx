/*
 * Mounts small components around the two ref hooks and looks at what the refs hold, or were called
 * with, before and after the unmount.
 */
import { createRef, type Ref, useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { type Focusable, useFocusForwarding, useMergeRefs } from './use-refs';

test('every merged ref gets the element and learns when it goes, in its own way', async () => {
  const object = createRef<HTMLElement>();
  const callback = vi.fn();
  const cleanUp = vi.fn();
  // A callback that returns nothing is called again with null on unmount; one that returns a
  // function has that function called instead.
  const { container, unmount } = await render(<Merged refs={[object, callback, () => cleanUp]} />);
  const element = container.firstElementChild;
  expect(object.current).toBe(element);
  expect(callback).toHaveBeenCalledExactlyOnceWith(element);
  await unmount();
  expect(object.current).toBeNull();
  expect(callback).toHaveBeenLastCalledWith(null);
  expect(cleanUp).toHaveBeenCalledOnce();
});

test('a component passes the focus on to its control', async () => {
  const field = createRef<Focusable>();
  const { getByRole } = await render(<Field ref={field} />);
  field.current?.focus();
  await expect.element(getByRole('textbox')).toHaveFocus();
});

function Merged({ refs }: { refs: Array<Ref<HTMLElement>> }) {
  // The refs double as the hook's dependency list, so their number has to stay the same between
  // renders.
  return <div ref={useMergeRefs(...refs)} />;
}

function Field({ ref }: { ref: Ref<Focusable> }) {
  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  return <input ref={input} aria-label="Name" />;
}
