import { beforeAll } from 'vitest';
import { testLookCases } from '../fixture-look-cases';
import { classicPanels } from './classic-app-layout';

beforeAll(() => classicPanels.load());

testLookCases();
