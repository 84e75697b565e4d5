/*
 * Checks in a browser what the HTTP plugins record, and that the page's own requests behave as if
 * unobserved. Most fetch tests put a mock on `window.fetch` and then start a client, so the plugin
 * wraps the mock; the XMLHttpRequest tests load an object URL and need no server. Recorded events
 * are read back through `details`, by event type.
 */
import { describe, expect, test, vi } from 'vitest';
import { startFixtureClient } from '../../fixture-client';
import type { HttpPluginConfig } from './http-plugin';

function startWatching(config: HttpPluginConfig = {}, enablePathlyn = true) {
  return startFixtureClient({ enablePathlyn, telemetries: [['http', config]] });
}

const flagsOf = (segment: object) => ['throttle', 'error', 'fault'].filter((flag) => flag in segment);

describe('fetch', () => {
  test.each([
    [200, []],
    [404, ['error']],
    [429, ['throttle']],
    [503, ['fault']],
  ])('a reply of %i reaches its caller untouched, and is traced with %j', async (status, flags) => {
    const reply = new Response('body', { status, headers: { 'Content-Length': '4' } });
    // The mock must be in place before the client starts, or it would replace the plugin's
    // wrapper.
    const original = vi.spyOn(window, 'fetch').mockResolvedValue(reply);
    const { details } = startWatching();
    const request = new Request('https://api.kelvra.example/a?X-Orvanta-Signature=f00', { method: 'PUT' });

    expect(await fetch(request)).toBe(reply);
    expect(reply.bodyUsed).toBe(false);
    // One argument and no options: with the trace header switched off, the call goes through as it
    // came.
    expect(original.mock.calls).toEqual([[request]]);
    // The query, with its signature, is gone from what is recorded.
    const told = { method: 'PUT', url: 'https://api.kelvra.example/a' };
    const [segment] = details('trace');
    expect(segment.trace_id).toMatch(/^1-[0-9a-f]{8}-[0-9a-f]{24}$/);
    expect(segment.subsegments).toMatchObject([
      {
        name: 'api.kelvra.example',
        namespace: 'kelvra',
        http: { request: told, response: { status, content_length: 4 } },
      },
    ]);
    // Segment and subsegment carry the same flag, and a 429 is a throttle without also being an
    // error.
    expect([flagsOf(segment), flagsOf(segment.subsegments[0])]).toEqual([flags, flags]);
    // A 200 has no flags, so the list is empty and no HTTP event is expected; each of the other
    // statuses expects one.
    expect(details('http_event')).toMatchObject(
      flags.map(() => ({ request: told, response: { status }, segment_id: segment.subsegments[0].id })),
    );
  });

  test('a failure reaches its caller as the same object, even one that cannot be read', async () => {
    // The second has no `toString`, so turning it into text throws inside the plugin.
    const failures = [new TypeError('Failed to fetch'), Object.create(null)];
    const original = vi.spyOn(window, 'fetch');
    vi.spyOn(console, 'error').mockReturnValue();
    const { details } = startWatching();
    for (const failure of failures) {
      original.mockRejectedValueOnce(failure);
      expect(await fetch('/a').catch((caught) => caught === failure)).toBe(true);
    }
    const told = { type: 'TypeError', message: 'Failed to fetch' };
    // Two failures but one event: the unreadable one is missing from the records, though its
    // caller did get it.
    expect(details('http_event')).toMatchObject([{ error: told }]);
    expect(details('trace')).toMatchObject([
      { fault: true, subsegments: [{ cause: { exceptions: [told] } }] },
    ]);
  });

  test('a call on another object than the window fails as it does unobserved', async () => {
    startWatching();
    // Called as a method of the literal, `fetch` gets that object as `this`.
    await expect({ fetch }.fetch('data:,')).rejects.toThrow('Illegal invocation');
  });

  test.each<[string, Parameters<typeof fetch>]>([
    ['a record', ['/a', { headers: { own: '1' } }]],
    ['pairs', ['/a', { headers: [['own', '1']] }]],
    ['a Headers object', ['/a', { headers: new Headers({ own: '1' }) }]],
    ['a request', [new Request('/a', { headers: { own: '1' } })]],
  ])('the trace header joins the headers of %s', async (_, parameters) => {
    const original = vi.spyOn(window, 'fetch').mockResolvedValue(new Response());
    const { details } = startWatching({ addPathlynTraceIdHeader: true });
    await fetch(...parameters);
    const [{ trace_id, subsegments }] = details('trace');
    // Building a request from the passed arguments brings the four forms of headers to one, with
    // names in lower case.
    expect(Object.fromEntries(new Request(...(original.mock.calls[0] ?? [''])).headers)).toEqual({
      own: '1',
      'x-orvanta-trace-id': `Root=${trace_id};Parent=${subsegments[0].id};Sampled=1`,
    });
  });

  test('a request that is traced already keeps its trace', async () => {
    vi.spyOn(window, 'fetch').mockResolvedValue(new Response());
    const { details } = startWatching({ recordAllRequests: true });
    await fetch(new Request('/a', { headers: { 'X-Orvanta-Trace-Id': 'Root=A;Parent=B;Sampled=1' } }));
    expect(details('http_event')).toMatchObject([{ trace_id: 'A', segment_id: 'B' }]);
    expect(details('trace')).toEqual([]);
  });

  test('switching off and on wraps once, and leaves the wrappers of others in place', async () => {
    vi.spyOn(window, 'fetch').mockResolvedValue(new Response());
    const { client, details } = startWatching();
    // Acts as somebody else's wrapper, put around the plugin's own. Disabling must not remove it,
    // and enabling twice must not lead to a second trace.
    const foreign = vi.fn(window.fetch);
    window.fetch = foreign;
    client.disable();
    client.enable();
    client.enable();
    await fetch('/a');
    expect(foreign).toHaveBeenCalledOnce();
    expect(details('trace')).toHaveLength(1);
  });
});

describe('XMLHttpRequest', () => {
  const file = URL.createObjectURL(new Blob(['body']));

  function send(xhr: XMLHttpRequest, address: string) {
    xhr.open('GET', address);
    xhr.send();
    // `loadend` comes after load, error or abort, so the plugin has recorded by the time this
    // resolves.
    return new Promise((resolve) => xhr.addEventListener('loadend', resolve));
  }

  test('a request stays asynchronous, and is recorded once each time that it is used', async () => {
    const { details } = startWatching({ recordAllRequests: true });
    const xhr = new XMLHttpRequest();
    const sent = send(xhr, file);
    // A synchronous request would already be DONE here.
    expect(xhr.readyState).toBe(XMLHttpRequest.OPENED);
    await sent;
    await send(xhr, file);
    expect(xhr.responseText).toBe('body');
    const traced = { subsegments: [{ http: { response: { status: 200, content_length: 4 } } }] };
    expect(details('trace')).toMatchObject([traced, traced]);
    // If the listeners of the first use survived the second `open`, there would be three.
    expect(details('http_event')).toHaveLength(2);
  });

  test('an abort is an error of the call alone, and a lost connection a fault', async () => {
    const { details } = startWatching();
    const xhr = new XMLHttpRequest();
    void send(xhr, file);
    xhr.abort();
    await send(new XMLHttpRequest(), `${file}-gone`);
    // Without a reply the status is 0 and its text is empty, which leaves '0' as the message.
    expect(details('http_event').map(({ error }) => [error.type, error.message])).toEqual([
      ['XMLHttpRequest abort', 'XMLHttpRequest abort'],
      ['XMLHttpRequest error', '0'],
    ]);
    expect(details('trace').map((segment) => [flagsOf(segment), flagsOf(segment.subsegments[0])])).toEqual([
      [[], ['error']],
      [['fault'], ['fault']],
    ]);
  });

  test.each([
    { enablePathlyn: false, userAgent: 'Browser' },
    { enablePathlyn: true, userAgent: 'Browser SkywardenSynthetics' },
  ])('nothing is traced with %j', async ({ enablePathlyn, userAgent }) => {
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
    const { details } = startWatching({ recordAllRequests: true }, enablePathlyn);
    await send(new XMLHttpRequest(), file);
    // The HTTP event is still recorded; only the trace is left out.
    expect([details('http_event').length, details('trace').length]).toEqual([1, 0]);
  });
});
