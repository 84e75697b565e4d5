import type { ReactNode } from 'react';
import { isPhoneShell } from '#src/platform/phone-shell';
import { useAppSelector } from '#src/store/store';
import { PhoneSignIn } from './phone-sign-in';
import { WebSignIn } from './web-sign-in';

interface SignInFlowProps {
  /** The user is being asked whether to switch project: nothing starts meanwhile. */
  projectSwitchDisplayed: boolean;
  /** What only somebody who is signed in may see. */
  children: ReactNode;
}

/** Stands before the program until somebody is signed in to the project that the device is set up for. */
export function SignInFlow({ projectSwitchDisplayed, children }: SignInFlowProps) {
  // Whatever was under way for a project ends with it.
  const project = useAppSelector(({ userConfig }) => JSON.stringify(userConfig));
  return isPhoneShell() ? (
    <PhoneSignIn key={project} projectSwitchDisplayed={projectSwitchDisplayed}>
      {children}
    </PhoneSignIn>
  ) : (
    <WebSignIn key={project}>{children}</WebSignIn>
  );
}
