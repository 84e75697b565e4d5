import { createRoot } from 'react-dom/client';
import '../../kit/foundation/looks/theme.css';

const root = document.getElementById('root');
if (root) createRoot(root).render(<p>Vantorix</p>);
