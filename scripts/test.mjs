/*
 * Prepares packages and browser, then runs `check` and, if that passes, Vitest.
 */
import { findChromium, installChromium } from './chromium.mjs';
import { installDependencies, run } from './dependencies.mjs';

installDependencies();
if (!findChromium()) installChromium();

run('npm', ['run', '--silent', 'check']);
run('npx', ['vitest', 'run', ...process.argv.slice(2)]);
