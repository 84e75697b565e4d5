import './dialogs';

/** All that is loaded only for who signs in. */
export { MainLayout as SignedInProgram } from '../layout/main-layout';
