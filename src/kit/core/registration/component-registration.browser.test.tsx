/*
 * Renders a small button in a real browser and reads the metadata that registration puts on its
 * root element, across a change of analytics and a change of build.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { KitBuildContext } from './kit-build';
import { useComponentRegistration } from './use-component-registration';

function Button({ analytics }: { analytics?: Record<string, string> }) {
  const { __internalRootRef } = useComponentRegistration('Button', { props: { variant: 'icon' } }, analytics);
  return <button ref={__internalRootRef} type="button" />;
}

test('a component’s root tells which component and build it is, and cannot be made to lie', async () => {
  const { container, rerender } = await render(<Button analytics={{}} />);
  const root = container.firstElementChild as Element & { __kelvrauiMetadata__?: { name: string } };
  expect(root.__kelvrauiMetadata__).toEqual({ name: 'Button', version: '3.0.0 (50863f69)' });
  // Object.assign throws when a property can't be written, so these two lines cover replacing the
  // record and changing a field within it.
  expect(() => Object.assign(root, { __kelvrauiMetadata__: {} })).toThrow(TypeError);
  expect(() => Object.assign(root.__kelvrauiMetadata__ ?? {}, { name: 'Link' })).toThrow(TypeError);

  await rerender(<Button analytics={{ flowType: 'create' }} />);
  expect(root.__kelvrauiMetadata__).toMatchObject({ analytics: { flowType: 'create' } });

  const olderBuild = { version: '3.0.0 (73f735c3)', styles: new Map(), reduced: true };
  await rerender(
    <KitBuildContext value={olderBuild}>
      <Button />
    </KitBuildContext>,
  );
  // Looked up afresh, as the provider around the button makes React mount a new element. The
  // reduced build reports the props as analytics, though none were given.
  expect(container.firstElementChild).toHaveProperty('__kelvrauiMetadata__', {
    name: 'Button',
    version: olderBuild.version,
    analytics: { variant: 'icon' },
  });
});
