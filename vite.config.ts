import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import react from '@vitejs/plugin-react';
import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { launchOptions } from './scripts/chromium.mjs';
import { codeSplitting } from './scripts/code-splitting.ts';
import { embeddedLicenses } from './scripts/embedded-licenses.ts';
import { precomputed } from './scripts/precomputed.ts';
import { securityPolicy } from './scripts/security-policy.ts';
import { generateStyleName } from './scripts/style-names.mjs';
import { simulators } from './simulators/plugin.ts';

const deployment = process.env.VANTORIX_DEPLOYMENT ?? 'local';
const deploymentFile = fileURLToPath(new URL(`./deployments/${deployment}.ts`, import.meta.url));
if (!existsSync(deploymentFile)) {
  console.error(
    `The deployment "${deployment}" has no file of settings: deployments/${deployment}.ts is missing.`,
  );
  process.exit(1);
}

export default defineConfig({
  plugins: [
    react(),
    precomputed('src/i18n/english-texts.ts'),
    securityPolicy(deploymentFile),
    embeddedLicenses('licenses.json'),
    ...(deployment === 'local' ? [simulators()] : []),
  ],
  resolve: {
    alias: {
      '#deployment': deploymentFile,
    },
  },
  css: { modules: { generateScopedName: generateStyleName } },
  // What the first scan misses is bundled when a page asks for it, and that reloads every test that is running.
  optimizeDeps: {
    include: [
      'react-dom/client',
      'web-vitals/attribution',
      'ua-parser-js',
      ...['hmac', 'sha2', 'utils'].map((name) => `@noble/hashes/${name}.js`),
    ],
  },
  // The benchmarks build their pages there.
  server: { watch: { ignored: ['**/.cache/**'] } },
  build: {
    target: 'es2022',
    // Of the packages whose code is shipped, for the legal page.
    license: { fileName: 'licenses.json' },
    // Older targets would turn :dir(rtl) into a list of languages, which ignores the page's own dir attribute.
    cssTarget: ['chrome120', 'safari16.4'],
    // What counts is the compressed size of the first page, which `npm run bench` prints.
    chunkSizeWarningLimit: 1000,
    rolldownOptions: { output: { codeSplitting } },
  },
  test: {
    silent: 'passed-only',
    // Only a failure waits this long: a busy machine must not look like one.
    testTimeout: 60_000,
    expect: { poll: { timeout: 10_000 } },
    // One kind after the other, those of a kind side by side: a busy machine makes browsers miss their deadlines.
    projects: [
      {
        extends: true,
        test: {
          name: 'node',
          environment: 'node',
          setupFiles: ['./tests/patience.ts'],
          include: ['{src,simulators,scripts,tests}/**/*.test.ts'],
          exclude: ['**/*.browser.test.ts', '**/*.walk.test.ts'],
        },
      },
      {
        extends: true,
        test: {
          name: 'browser',
          sequence: { groupOrder: 1 },
          include: ['{src,gallery}/**/*.browser.test.{ts,tsx}'],
          setupFiles: ['./tests/patience.ts', './tests/browser-setup.ts'],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            connectTimeout: 180_000,
            provider: playwright({
              launchOptions: launchOptions(),
            }),
            commands: {
              parkMouse: ({ page }) => page.mouse.move(-1, -1),
              forceColors: ({ page }, isOn: boolean) =>
                page.emulateMedia({ forcedColors: isOn ? 'active' : null }),
            },
            instances: [{ browser: 'chromium', viewport: { width: 1280, height: 800 } }],
          },
        },
      },
      {
        extends: true,
        test: {
          name: 'walk',
          sequence: { groupOrder: 2 },
          environment: 'node',
          include: ['tests/**/*.walk.test.ts'],
          globalSetup: ['./tests/serve-program.ts'],
          // Each file has a browser of its own, so a walk of ten seconds takes more than a minute on a busy machine.
          testTimeout: 180_000,
          hookTimeout: 120_000,
          expect: { poll: { timeout: 30_000 } },
        },
      },
    ],
  },
});
