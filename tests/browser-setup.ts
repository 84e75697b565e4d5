import '../src/kit/foundation/looks/theme.css';
