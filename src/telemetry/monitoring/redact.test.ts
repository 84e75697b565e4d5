import { expect, test } from 'vitest';
import { redactAddress, redactText } from './redact';

test.each([
  ['https://store.example/a.jpg?X-Orvanta-Date=1&X-Orvanta-Signature=f00', 'https://store.example/a.jpg'],
  ['/v2/flags?maxResults=10&nextToken=abc', '/v2/flags'],
  ['https://app.example/?state=1&code=2#/auth/sso', 'https://app.example/'],
  ['https://app.example/#/gateways#editGateway,1,Boiler room', 'https://app.example/'],
  ['https://me:hunter2@app.example/a@b', 'https://app.example/a@b'],
  ['data:image/png;base64,AAAA', 'data:'],
  ['/v2/flags?maxResults=10', '/v2/flags?maxResults=10'],
])('the address %s leaves the device as %s', (address, redacted) => {
  expect(redactAddress(address)).toBe(redacted);
});

test.each([
  [`Unexpected token 'h', "hunter"2" is not valid JSON`, `Unexpected token 'h', "…" is not valid JSON`],
  ['PUT https://s.example/a?Signature=f00 failed', 'PUT https://s.example/a failed'],
  ['at f (http://app:80/?code=1#/a:12:5)\nat /b.js:1:2', 'at f (http://app:80/:12:5)\nat /b.js:1:2'],
])('the error text %j leaves the device as %j', (text, redacted) => {
  expect(redactText(text)).toBe(redacted);
});
