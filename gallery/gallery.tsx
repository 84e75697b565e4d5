import { createRoot } from 'react-dom/client';
import '../src/kit/foundation/looks/theme.css';
import './gallery.css';
import { galleryEntries } from './entries';
import { GalleryPage } from './gallery-page';

const switches = new URLSearchParams(location.search);
document.documentElement.dir = switches.has('rtl') ? 'rtl' : 'ltr';
document.body.classList.toggle('kelvraui-motion-disabled', switches.has('still'));
document.body.classList.toggle('kelvraui-visual-refresh', switches.has('refresh'));

const root = document.getElementById('root');
if (root) createRoot(root).render(<GalleryPage entries={galleryEntries} switches={switches} />);
