/*
 * Builds with Vite, imported only once the packages are installed.
 */
import { installDependencies } from './dependencies.mjs';

installDependencies();
const { build } = await import('vite');
await build();
