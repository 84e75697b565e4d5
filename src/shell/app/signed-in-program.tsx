import './dialogs';
import { MainLayout } from '../layout/main-layout';
import { PushIntake } from './push-intake';

/** All that is loaded only for who signs in. */
export function SignedInProgram() {
  return (
    <>
      <MainLayout />
      <PushIntake />
    </>
  );
}
