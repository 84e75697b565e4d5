import { fileURLToPath } from 'node:url';
import { build } from 'vite';
import type { Middleware } from '../common/http';

const scriptPath = '/simulated/phone.js';

/**
 * Makes the pages of `phone.localhost` run as if in the phone app: they are the same pages, with the simulated
 * phone in front of the program. A page that such a page shows in a frame is the in-app browser's: the program
 * only reads its address, so it stays empty.
 */
export function createPhonePages(): Middleware {
  let script: Promise<string> | undefined;

  return async (request, response, next) => {
    const { host, accept = '', 'sec-fetch-dest': destination } = request.headers;
    const isPage = request.method === 'GET' && accept.includes('text/html');
    try {
      if (!host?.startsWith('phone.')) {
        next();
      } else if (request.url === scriptPath) {
        script ??= bundleScript();
        response.setHeader('Content-Type', 'text/javascript; charset=utf-8');
        response.end(await script);
      } else if (isPage && !request.url?.startsWith('/simulated/')) {
        response.setHeader('Content-Type', 'text/html; charset=utf-8');
        response.setHeader('Cache-Control', 'no-store');
        response.end(
          destination === 'iframe'
            ? '<!doctype html><title>Signed in</title>'
            : await readPhonePage(`http://${host.replace('phone.', '')}${request.url}`),
        );
      } else {
        next();
      }
    } catch (error) {
      next(error);
    }
  };
}

async function readPhonePage(address: string): Promise<string> {
  const page = await fetch(address, { headers: { accept: 'text/html' } });
  return (await page.text()).replace('<head>', `<head><script src="${scriptPath}"></script>`);
}

async function bundleScript(): Promise<string> {
  const output = await build({
    configFile: false,
    publicDir: false,
    logLevel: 'error',
    build: {
      write: false,
      minify: false,
      lib: {
        entry: fileURLToPath(new URL('./page/start-phone.ts', import.meta.url)),
        formats: ['iife'],
        name: 'simulatedPhone',
        fileName: 'phone',
      },
    },
  });
  const [bundle] = [output].flat();
  if (!bundle || !('output' in bundle)) throw new Error('The simulated phone could not be built.');
  return bundle.output[0].code;
}
