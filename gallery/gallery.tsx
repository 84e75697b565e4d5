/*
 * Starts the gallery: it applies the switches in the address to the document, sets the kit's
 * global flags, and renders the page. The order matters, as the first import sets up the plugin
 * interface before the kit's modules load, and direction, flags and classes are in place before
 * the first render.
 */
import './own-plugin-api';
import { createRoot } from 'react-dom/client';
import '#src/kit/core/looks/theme.css';
import { hostConsole } from '../simulators/console/page/console-host';
import { openConsolePage } from '../simulators/console/page/console-page';
import './gallery.css';
import { ConsoleReports } from './console-reports';
import { galleryEntries } from './entries';
import { GalleryPage } from './gallery-page';

const settings = new URLSearchParams(location.search);
document.documentElement.dir = settings.has('rtl') ? 'rtl' : 'ltr';
document.body.classList.toggle('kelvraui-motion-disabled', settings.has('still'));
// Both belong to the refreshed look.
const flags = { appLayoutToolbar: settings.has('toolbar'), appLayoutWidget: settings.has('widget') };
Object.assign(window, { [Symbol.for('kelvraui-global-flags')]: flags });
/**
 * Either flag brings the refreshed look with it: `?toolbar=` alone sets the class, even without
 * `refresh`.
 */
const isRefreshed = settings.has('refresh') || flags.appLayoutToolbar || flags.appLayoutWidget;
document.body.classList.toggle('kelvraui-visual-refresh', isRefreshed);

// What runs in a frame finds the console in the window around it.
const consoleReports = flags.appLayoutWidget && window === window.top ? hostConsole(window) : undefined;
if (flags.appLayoutWidget) openConsolePage();

const root = document.getElementById('root');
if (root) {
  createRoot(root).render(
    <GalleryPage entries={galleryEntries} settings={settings}>
      {consoleReports && <ConsoleReports reports={consoleReports} />}
    </GalleryPage>,
  );
}
