/*
 * Joins the phone pages and the backend into one middleware, phone pages listed first.
 */
import { createBackend } from './backend';
import { inTurn, type Middleware } from './common/http';
import { createPhonePages } from './phone/phone-pages';

/** Everything outside the program. */
export function createWorld(): Middleware {
  return inTurn([createPhonePages(), createBackend()]);
}
