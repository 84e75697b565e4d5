import { expect, test } from 'vitest';
import { isValidMockProjectCode } from './demonstration-code';
import {
  buildProjectLink,
  isValidUserConfig,
  parseUserConfig,
  projectUrl,
  type UserConfig,
} from './project-identity';

const project: UserConfig = {
  kelvraAccountId: '123456789012',
  projectName: 'north-mill',
  projectId: 'p-1',
  region: 'local',
  stage: 'beta',
};

test('a project link names the project that it was built for', () => {
  const link = buildProjectLink(project);
  expect(parseUserConfig(new URL(link).search)).toEqual(project);
});

test('a link keeps only what it says', () => {
  expect(parseUserConfig('?stage=beta&projectId=&other=1')).toEqual({ stage: 'beta', projectId: '' });
});

test.each<[string, Record<string, unknown>]>([
  ['an empty field', { projectId: '' }],
  ['a missing field', { projectName: undefined }],
  ['a field that is no text', { projectName: ['north-mill'] }],
  ['a stage without endpoints', { stage: 'prod' }],
  ['a stage that only an object knows', { stage: 'constructor' }],
  ['a region that the stage lacks', { region: 'elsewhere' }],
])('%s makes a project invalid', (_, change) => {
  expect(isValidUserConfig(project)).toBe(true);
  expect(isValidUserConfig({ ...project, ...change })).toBe(false);
});

test('another saved project opens by its own link, the signed-in one in this page', () => {
  const brandConfig = { domain: 'https://plant.example/' };
  const other = { ...project, projectName: 'south & west' };
  expect(projectUrl({ savedUserConfig: project, projectUserConfig: { ...project }, brandConfig })).toBe('/');
  const url = projectUrl({ savedUserConfig: project, projectUserConfig: other, brandConfig });
  expect(url).toMatch(/^https:\/\/plant\.example\/\?kelvraAccountId=/);
  expect(parseUserConfig(new URL(url).search)).toEqual(other);
});

test.each([
  ['DRVNBRNV2G', true],
  ['DRVNBRNV2H', false],
  ['DRVNBRNV3G', false],
  ['drvnbrnv2g', false],
  ['DRVNBRNV2', false],
  ['DRVNBRNV2GG', false],
  ['', false],
])('the demonstration code "%s" is valid: %s', (code, isValid) => {
  expect(isValidMockProjectCode(code)).toBe(isValid);
});
