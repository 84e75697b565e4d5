import { memo, useEffect } from 'react';
import { matchPathSegments } from '../../routing/path-segments';
import { useLocation } from '../../routing/use-location';
import { onDemand } from '../../shared/on-demand';
import { useOnDemand } from '../../shared/use-on-demand';
import { DownloadFailure, DownloadSign } from '../../widgets/states/download';
import { SignInFlow } from '../sign-in/sign-in-flow';
import { SignOutPage } from '../sign-in/sign-out-page';
import { WelcomePage } from '../sign-in/welcome-page';

export const signedInProgram = onDemand(async () => (await import('./signed-in-program')).SignedInProgram);

/** The pages that need no session, and the program behind the sign-in. */
export function TopRoutes({ projectSwitchDisplayed }: { projectSwitchDisplayed: boolean }) {
  const { pathname } = useLocation();
  useEffect(() => {
    // Loaded while the user signs in.
    void signedInProgram.load();
  }, []);

  if (matchPathSegments(pathname, ['signout'])) return <SignOutPage />;
  if (matchPathSegments(pathname, ['welcome'])) return <WelcomePage />;
  return (
    <SignInFlow projectSwitchDisplayed={projectSwitchDisplayed}>
      <BehindSignIn />
    </SignInFlow>
  );
}

const BehindSignIn = memo(function BehindSignIn() {
  const { value: SignedInProgram, hasFailed } = useOnDemand(signedInProgram);
  if (SignedInProgram) return <SignedInProgram />;
  return hasFailed ? (
    <main style={{ paddingBlockStart: 'calc(var(--blank-header-height) + 4rem)' }}>
      <DownloadFailure />
    </main>
  ) : (
    <DownloadSign />
  );
});
