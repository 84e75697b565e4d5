/*
 * Pins down what mapSignInError makes of failures in the 'finish_sso' phase: the text key for the
 * user, and the key and description for the usage events. One test body runs through a table that
 * pairs a failure, in one row with a flow type too, with the expected result.
 */
import { expect, test } from 'vitest';
import { RequestError } from '#src/service/request-error';
import { mapSignInError } from './sign-in-errors';

function refusal(type: string | undefined, Message = '') {
  // Without a type the header is left out, so the mapper reads undefined and the description
  // begins with 'undefined::'.
  const headers = type ? { 'x-orvanta-errortype': type } : {};
  const response = { status: 400, headers, data: { Message } };
  return new RequestError('refused', 'Status 400', response);
}

const lockedKey = 'Refused: LOCKARA_KEY_NOT_USABLE';

// Two rows share lockedKey: 'ValidationException' is decided before the code in the message
// counts, so only 'AccessDeniedException' gets as far as 'invalid_lockara_key'.
test.each([
  { failure: AbortSignal.abort().reason, expected: { errorKey: 'canceled' } },
  {
    failure: refusal('ValidationException', lockedKey),
    expected: { message: 'login.signin_error', errorKey: 'signin_error' },
  },
  {
    failure: refusal('ValidationException'),
    flowType: 'code' as const,
    expected: { message: 'login.invalid_auth_code', errorKey: 'validation_error' },
  },
  {
    failure: refusal('AccessDeniedException', lockedKey),
    expected: { message: 'login.invalid_lockara_key', errorKey: 'invalid_lockara_key' },
  },
  {
    failure: refusal(undefined),
    expected: {
      message: 'login.signin_error',
      errorKey: 'unknown_response',
      errorDescription: 'undefined::undefined',
    },
  },
  {
    failure: new RequestError('unreachable', 'cut off'),
    expected: { message: 'login.signin_error', errorKey: 'no_response', errorDescription: 'cut off' },
  },
])('a failed end of a sign-in: $expected.errorKey', ({ failure, flowType, expected }) => {
  expect(mapSignInError(failure, 'finish_sso', flowType)).toEqual(expected);
});
