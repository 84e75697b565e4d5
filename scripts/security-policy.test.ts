/*
 * Gives `writePolicy` a small deployment and checks the directives it returns, including how
 * addresses shrink to origins and regions are filled in.
 */
import { expect, test } from 'vitest';
import local from '../deployments/local';
import { writePolicy } from './security-policy';

test('the page may ask the hosts of its deployment and nobody else', () => {
  // The path `/v` is cut off, and `/sign-in` adds no host because it is no full URL.
  const region = { apiEndpoint: 'https://api.plant.example/v', auth: { proxyEndpoint: '/sign-in' } };
  const log = 'https://log.plant.example';
  const policy = writePolicy({
    stageEndpointTable: { prod: { app: '/', log, regions: { here: region } } },
    imageStoreAddresses: ['https://images.plant.example/store'],
    monitoring: {
      ...local.monitoring,
      hosts: { 'plant.example': { appMonitorId: 'a', identityPoolId: 'north:1', guestRoleQrid: 'guest' } },
      region: 'south',
      addresses: {
        dataPlane: 'https://data.{region}.example',
        identityPool: 'https://pool.{region}.example',
        tokenService: 'https://tokens.{region}.example',
      },
    },
  });
  expect(policy).toContain("default-src 'self'; ");
  // The data address takes `south` from the settings, the other two `north` from the pool's id
  // `north:1`. The closing semicolon proves that no further host follows.
  expect(policy).toContain(
    "connect-src 'self' https://log.plant.example https://api.plant.example https://images.plant.example " +
      'https://data.south.example https://pool.north.example https://tokens.north.example; ',
  );
  expect(policy).toContain("img-src 'self' https://images.plant.example data: blob:; ");
});
