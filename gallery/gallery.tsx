import { createRoot } from 'react-dom/client';
import '#src/kit/core/looks/theme.css';
import './gallery.css';
import { galleryEntries } from './entries';
import { GalleryPage } from './gallery-page';

const settings = new URLSearchParams(location.search);
document.documentElement.dir = settings.has('rtl') ? 'rtl' : 'ltr';
document.body.classList.toggle('kelvraui-motion-disabled', settings.has('still'));
// Both belong to the refreshed look.
const flags = { appLayoutToolbar: settings.has('toolbar'), appLayoutWidget: settings.has('widget') };
Object.assign(window, { [Symbol.for('kelvraui-global-flags')]: flags });
const isRefreshed = settings.has('refresh') || flags.appLayoutToolbar || flags.appLayoutWidget;
document.body.classList.toggle('kelvraui-visual-refresh', isRefreshed);

const root = document.getElementById('root');
if (root) createRoot(root).render(<GalleryPage entries={galleryEntries} settings={settings} />);
