/*
 * Checks how `useRequest` turns the course of its requests into state, and when it cancels them. A
 * fixture operation holds each request open until the test answers or fails it. State is polled
 * because it changes only with the next render, while the promise of `doRequest` is awaited
 * directly.
 */
import { expect, test } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { isCancel, RequestError } from '../request-error';
import { createFixtureOperation } from './fixture-operation';
import { useRequest } from './use-request';

interface Body {
  name: string;
}

test('status, data and message follow the requests', async () => {
  const operation = createFixtureOperation<Body, string>();
  const { result } = await renderHook(() => useRequest(operation.toRequest));
  expect(result.current.status).toBe('INITIALIZING');

  const success = result.current.doRequest({ name: 'a' });
  await expect.poll(() => result.current.status).toBe('LOADING');
  operation.latest().answer('A');
  expect(await success).toBe('A');
  await expect.poll(() => result.current).toMatchObject({ status: 'SUCCESS', data: 'A' });

  const failure = result.current.doRequest({ name: 'b' });
  // `doRequest` builds and sends its request before it first waits, so `latest()` is already the
  // one for 'b'.
  operation.latest().fail(new RequestError('unreachable', 'out of reach'));
  await expect(failure).rejects.toThrow('out of reach');
  // Each change is merged into the state before: a failure keeps the data 'A', and the
  // cancellation further down keeps the message of this failure.
  await expect
    .poll(() => result.current)
    .toMatchObject({
      status: 'ERROR',
      data: 'A',
      errorMessage: expect.stringContaining('Check your connection'),
    });

  const cancelled = result.current.doRequest({ name: 'c' });
  result.current.cancel();
  // A cancellation still rejects the promise, so callers have to tell it from a failure with
  // `isCancel`.
  await expect(cancelled).rejects.toSatisfy(isCancel);
  await expect
    .poll(() => result.current)
    .toMatchObject({ status: 'CANCELED', errorMessage: expect.stringContaining('Check your connection') });
});

test('a new request takes the place of the one before', async () => {
  const operation = createFixtureOperation<Body, string>();
  const { result } = await renderHook(() => useRequest(operation.toRequest));
  const replaced = result.current.doRequest({ name: 'old' });
  const reply = result.current.doRequest({ name: 'new' });
  await expect(replaced).rejects.toSatisfy(isCancel);
  // The end of the replaced request must not touch the state, which belongs to the new one by now.
  await expect.poll(() => result.current.status).toBe('LOADING');
  operation.latest().answer('New');
  await reply;
  await expect.poll(() => result.current.data).toBe('New');
});

test('an initial body is sent at once, when its content changes, and no longer than the view is shown', async () => {
  const operation = createFixtureOperation<Body, string>();
  const { rerender, unmount } = await renderHook(
    (name?: string) => useRequest(operation.toRequest, { name: name ?? 'a' }),
    { initialProps: 'a' },
  );
  // This render passes a new object with the same content. The hook compares the JSON text, so it
  // sends nothing.
  await rerender('a');
  expect(operation.calls).toHaveLength(1);
  await rerender('b');
  expect(operation.calls.map(({ body }) => body.name)).toEqual(['a', 'b']);
  await unmount();
  expect(operation.latest().isCancelled).toBe(true);
});
