import '../src/kit/foundation/looks/theme.css';
import '../src/i18n/set-up';
