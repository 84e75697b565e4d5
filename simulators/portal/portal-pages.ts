/*
 * Draws the portal's HTML: the choice of a person for a running attempt, the notice for one that
 * no longer counts, and a list of projects for visitors without an attempt. Each page passes its
 * title and content through one wrapper that adds the site name and stylesheet. The form posts the
 * fields state and choice, which the portal's handler reads back to answer the attempt.
 */
import { drawPage } from '../common/page';
import { sampleProjects, toDemonstration } from '../common/sample-projects';
import styles from './portal.css?raw';
import type { SignInAttempt } from './sign-in-attempts';

/** Whom the portal offers, with what each of them can try out. */
const offered = {
  manager: 'Changes machines, users and locations',
  technician: 'Looks after machines, sensors and gateways',
  viewer: 'Sees everything and changes nothing',
  'technician.cold-store': 'Works at one site and sees no other',
  trainee: 'Has no role in the project yet',
};

/** The people of a project, by user name. */
export type Directory = ReadonlyMap<string, { DisplayName: string }>;

/**
 * Only those offered names that the project's directory also holds get a button, in the order of
 * the offer. In a directory without a trainee, that entry becomes an empty list and flatMap drops
 * it, so four buttons remain.
 */
export function drawSignInPage({ project, state }: SignInAttempt, people: Directory): string {
  const choices = Object.entries(offered).flatMap(([name, description]) => {
    const person = people.get(name);
    return person ? drawChoice(name, person.DisplayName, description) : [];
  });
  // The hidden state ties the post to its attempt. All buttons share the name choice, so the
  // browser sends just the value of the pressed one: a user name or one of the two error codes.
  return drawPortalPage(
    `Sign in to ${project.displayName}`,
    `<p>This portal is simulated: choose who you are.</p>
    <form method="post" action="/simulated/portal">
      <input type="hidden" name="state" value="${state}">
      <ul>${choices.join('')}</ul>
      <p class="failures">
        <button name="choice" value="access_denied">Deny</button>
        <button name="choice" value="server_error">Server error</button>
      </p>
    </form>`,
  );
}

/**
 * The button's value is the user name, because the portal looks the choice up in the directory by
 * that key; the title is only for reading.
 */
function drawChoice(name: string, title: string, description: string): string {
  return `<li><button class="choice" name="choice" value="${name}"><b>${title}</b> <span>${description}</span></button></li>`;
}

export function drawExpiredPage(): string {
  return drawPortalPage(
    'This sign-in is over',
    '<p>It was finished before, or took too long. Go back to the program and start again.</p><p><a href="/">To the program</a></p>',
  );
}

/** For who comes to the portal without being sent. */
export function drawProjectsPage(): string {
  // Each entry of a project's userConfig becomes a query parameter of a link to the program's
  // root.
  const links = [toDemonstration(), ...sampleProjects].map(
    ({ displayName, userConfig }) =>
      `<li><a class="choice" href="/?${new URLSearchParams({ ...userConfig })}">${displayName}</a></li>`,
  );
  return drawPortalPage(
    'Projects to sign in to',
    `<p>Each link sets the program up for a project.</p><ul>${links.join('')}</ul>`,
  );
}

function drawPortalPage(title: string, content: string): string {
  return drawPage({ site: 'Kelvra access portal', title, content, styles });
}
