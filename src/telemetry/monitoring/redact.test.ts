import { expect, test } from 'vitest';
import { restServiceTargets } from '#src/service/targets';
import { redactAddress, redactText } from './redact';

test.each([
  ['https://store.example/a.jpg?X-Orvanta-Date=1&X-Orvanta-Signature=f00', 'https://store.example/a.jpg'],
  ['/v2/flags?maxResults=10&nextToken=abc', '/v2/flags'],
  ['https://app.example/?state=1&code=2#/auth/sso', 'https://app.example/'],
  ['https://app.example/#/gateways#editGateway,1,Boiler room', 'https://app.example/'],
  ['https://me:hunter2@app.example/a@b', 'https://app.example/a@b'],
  ['data:image/png;base64,AAAA', 'data:'],
  ['/v2/projects/mill/positions/%2Fhall%2Fpump/images', '/v2/projects/{id}/positions/{id}/images'],
  ['/v2/places/search', '/v2/places/search'],
  ['https://portal.example/?response_type=code&state=f00', 'https://portal.example/'],
])('the address %s leaves the device as %s', (address, redacted) => {
  expect(redactAddress(address)).toBe(redacted);
});

test('no path of the service tells the project, the machine, the gateway or the place', () => {
  const names = {
    ProjectId: 'personal',
    AssetId: 'personal',
    PositionId: 'personal',
    PositionImageId: 'personal',
    DeviceIdentifier: 'personal',
    PlaceId: 'personal',
    AssetClassId: '1',
  };
  const addresses = Object.values(restServiceTargets).map((toTarget) =>
    toTarget(names).replace('fes:', 'https://api.example/'),
  );
  expect(addresses.map(redactAddress).filter((address) => address.includes('personal'))).toEqual([]);
});

test.each([
  [`Failed on 'Document': '[name=Ann's pump]' is not valid`, `Failed on 'Document': '…' is not valid`],
  [`Can't read (reading 'Boiler room')`, `Can't read (reading '…')`],
  [`Can't read (reading 'length')`, `Can't read (reading 'length')`],
  ['No user ann.b@plant.example here', 'No user …@… here'],
  ['send@https://app.example/a.js:1:2', 'send@https://app.example/a.js:1:2'],
  [`Unexpected token 'h', "hunter"2" is not valid JSON`, `Unexpected token 'h', "…" is not valid JSON`],
  ['PUT https://s.example/a?Signature=f00 failed', 'PUT https://s.example/a failed'],
  ['at f (http://app:80/?code=1#/a:12:5)\nat /b.js:1:2', 'at f (http://app:80/:12:5)\nat /b.js:1:2'],
])('the error text %j leaves the device as %j', (text, redacted) => {
  expect(redactText(text)).toBe(redacted);
});

test.each([
  ["'[name=Ann's pump,", "'…'"],
  ['ann.brown@plant.example', '…'],
  ["(reading 'length') of it", "(reading 'length') …"],
])('of a long text that is cut within %j, %j is left', (end, redacted) => {
  const start = 'word '.repeat(1000).slice(end.length - 3);
  expect(redactText(`${start}${end} ${'and so on '.repeat(10_000)}`)).toBe(start + redacted);
});
