/*
 * Chooses the page by path: sign-out, welcome and projects show without a session, and any other
 * path goes through `SignInFlow` to the main program. The main program and the projects page are
 * separate downloads, and `Download` stands in for either until its code arrives or fails.
 */
import { memo, useEffect } from 'react';
import { topRoutes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { onDemand } from '#src/shared/on-demand';
import { useOnDemand } from '#src/shared/use-on-demand';
import { DownloadFailure, DownloadSign } from '#src/widgets/states/download';
import { SignInFlow } from '../sign-in/sign-in-flow';
import { SignOutPage } from '../sign-in/sign-out-page';
import { WelcomePage } from '../sign-in/welcome-page';
import { useSwitchProject } from './use-switch-project';

/**
 * Kept at module level, so that the early load in `TopRoutes` and the later use in `BehindSignIn`
 * share one download.
 */
export const signedInProgram = onDemand(async () => (await import('./signed-in-program')).SignedInProgram);
/**
 * Nothing loads this ahead of time; the download begins when `Projects` mounts.
 */
const projectsPage = onDemand(async () => (await import('#src/screens/projects/projects-page')).ProjectsPage);

/** The pages that need no session, and the program behind the sign-in. */
export function TopRoutes({ projectSwitchDisplayed }: { projectSwitchDisplayed: boolean }) {
  const { pathname } = useLocation();
  useEffect(() => {
    // Loaded while the user signs in.
    void signedInProgram.load();
  }, []);

  if (topRoutes.signOut.match(pathname)) return <SignOutPage />;
  if (topRoutes.welcome.match(pathname)) return <WelcomePage />;
  if (topRoutes.projects.match(pathname)) return <Projects />;
  return (
    <SignInFlow projectSwitchDisplayed={projectSwitchDisplayed}>
      <BehindSignIn />
    </SignInFlow>
  );
}

/**
 * Without props, the memo keeps renders of `TopRoutes` from spreading into the whole program; it
 * renders again when the state of its download changes.
 */
const BehindSignIn = memo(function BehindSignIn() {
  const { value: SignedInProgram, hasFailed } = useOnDemand(signedInProgram);
  return SignedInProgram ? <SignedInProgram /> : <Download hasFailed={hasFailed} />;
});

function Projects() {
  const switchProject = useSwitchProject();
  const { value: ProjectsPage, hasFailed } = useOnDemand(projectsPage);
  return ProjectsPage ? <ProjectsPage switchProject={switchProject} /> : <Download hasFailed={hasFailed} />;
}

function Download({ hasFailed }: { hasFailed: boolean }) {
  return hasFailed ? (
    <main style={{ paddingBlockStart: 'calc(var(--blank-header-height) + 4rem)' }}>
      <DownloadFailure />
    </main>
  ) : (
    <DownloadSign />
  );
}
