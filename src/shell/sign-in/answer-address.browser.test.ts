/*
 * Checks how addresses are split into query and hash, and which of them count as the portal's
 * answer.
 */
import { expect, test } from 'vitest';
import { isRedirectButtonUrl, parseAuthResponse, parseUrl } from './answer-address';

// Of "code=a=b" only "a" is kept, and the second "state" replaces the first.
test('an answer is read as it stands, up to a second mark', () => {
  const address = 'https://app.example/?code=a=b&state=s%20t&state=last#/auth/sso/redirect?later=1';
  expect(parseAuthResponse(address)).toEqual({ code: 'a', state: 'last' });
  expect(isRedirectButtonUrl(address)).toBe(true);
  expect(parseAuthResponse('https://app.example/?code=a#/assets?from=/auth/sso')).toBeUndefined();
});

test('no address is too damaged to be read', () => {
  expect(parseUrl('http://[/?a=1#b')).toMatchObject({ search: '', hash: '' });
});
