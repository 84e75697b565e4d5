import { lazy, Suspense, useEffect } from 'react';
import { matchPathSegments } from '../../routing/path-segments';
import { useLocation } from '../../routing/use-location';
import { sleep } from '../../shared/sleep';
import { SignInFlow } from '../sign-in/sign-in-flow';
import { SignOutPage } from '../sign-in/sign-out-page';
import { WelcomePage } from '../sign-in/welcome-page';

const SignedInProgram = lazy(loadSignedInProgram);

/** The pages that need no session, and the program behind the sign-in. */
export function TopRoutes({ projectSwitchDisplayed }: { projectSwitchDisplayed: boolean }) {
  const { pathname } = useLocation();
  useEffect(() => {
    // Loaded while the user signs in. Whoever needs it asks again and learns of a failure.
    loadSignedInProgram().catch(() => {});
  }, []);

  if (matchPathSegments(pathname, ['signout'])) return <SignOutPage />;
  if (matchPathSegments(pathname, ['welcome'])) return <WelcomePage />;
  return (
    <SignInFlow projectSwitchDisplayed={projectSwitchDisplayed}>
      <Suspense>
        <SignedInProgram />
      </Suspense>
    </SignInFlow>
  );
}

/** The network of a hall comes and goes. What stays away for longer ends in the page that offers a reload. */
async function loadSignedInProgram(retries = 3) {
  try {
    return await import('./signed-in-program');
  } catch (error) {
    if (retries === 0) throw error;
    await sleep(2000);
    return loadSignedInProgram(retries - 1);
  }
}
