/*
 * Runs the shared look cases with the visual refresh class on the body.
 */
import { beforeAll } from 'vitest';
import { newerLooks } from '../app-layout';
import { testLookCases } from '../fixture-look-cases';

document.body.classList.add('kelvraui-visual-refresh');
beforeAll(() => newerLooks.load());

testLookCases();
