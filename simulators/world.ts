import type { Connect } from 'vite';
import { createPhonePages } from './phone/phone-pages';
import { createBackend } from './service/backend';
import { inTurn } from './service/http';

/** One part of the simulated outside world. It answers a request or passes it on. */
export type Middleware = Connect.NextHandleFunction;

/** Everything outside the program. */
export function createWorld(): Middleware {
  return inTurn([createPhonePages(), createBackend()]);
}
