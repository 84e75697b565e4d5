import type { Connect } from 'vite';
import { createPhonePages } from './phone/phone-pages';

/** One part of the simulated outside world. It answers a request or passes it on. */
export type Middleware = Connect.NextHandleFunction;

/** Everything outside the program, in the order in which it is asked. */
export function createWorld(): Middleware[] {
  return [createPhonePages()];
}
