/** A request that has failed before the client could watch it, by a reply or without one. */
export interface FailedRequest {
  method: string;
  address: string;
  reply?: Pick<Response, 'status' | 'statusText'>;
  failure?: unknown;
}

/** What a call of `fetch` asks for. */
export function describeCall(input: RequestInfo | URL, options?: RequestInit) {
  const given = input instanceof Request ? input : undefined;
  return { method: options?.method ?? given?.method ?? 'GET', address: given?.url ?? String(input) };
}
