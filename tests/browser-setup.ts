import '../src/kit/core/looks/theme.css';
import '../src/i18n/set-up';
import '../src/shell/app/dialogs';
