import { findChromium, installChromium } from './chromium.mjs';
import { installDependencies, run } from './dependencies.mjs';

installDependencies();
if (!findChromium()) installChromium();

run('npx', ['tsc']);
run('npx', ['biome', 'check', '--error-on-warnings']);
run('npx', ['vitest', 'run', ...process.argv.slice(2)]);
