import { createRoot } from 'react-dom/client';
import '#src/kit/core/looks/theme.css';
import './gallery.css';
import { galleryEntries } from './entries';
import { GalleryPage } from './gallery-page';

const settings = new URLSearchParams(location.search);
document.documentElement.dir = settings.has('rtl') ? 'rtl' : 'ltr';
document.body.classList.toggle('kelvraui-motion-disabled', settings.has('still'));
document.body.classList.toggle('kelvraui-visual-refresh', settings.has('refresh'));

const root = document.getElementById('root');
if (root) createRoot(root).render(<GalleryPage entries={galleryEntries} settings={settings} />);
