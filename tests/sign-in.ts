import type { Page } from 'playwright';
import { inject } from 'vitest';
import { sampleProjects } from '../simulators/common/sample-projects';
import { openPage } from './open-page';

const configOf = (project: string) =>
  sampleProjects.find(({ userConfig }) => userConfig.projectId === project)?.userConfig;

/** Opens the sample plant at a desk or in the phone app, as the person of that name at the portal. */
export async function signIn(form: 'phone' | 'desk', person: string, project = 'norholm-works') {
  const isPhone = form === 'phone';
  const program = inject('programAddress').replace('localhost', isPhone ? 'phone.localhost' : 'localhost');
  const page = await openPage(isPhone ? { viewport: { width: 360, height: 740 } } : {});
  await page.goto(`${program}/?${new URLSearchParams({ ...configOf(project) })}`);
  const portal = isPhone ? page.frameLocator('iframe') : page;
  await portal.getByRole('button', { name: new RegExp(`^${person} [A-Z]`) }).click();
  return page;
}

/** Ends a session of that plant at the sign-in proxy alone, as its expiry does. */
export async function expireSession(page: Page, SessionToken: string | undefined) {
  const { projectId, kelvraAccountId } = configOf('norholm-works') ?? {};
  await page.request.post(`${inject('programAddress')}/simulated/sign-in/beta/v1/RevokeSSOSession`, {
    headers: { 'Content-Type': 'application/json', 'Content-Encoding': 'orvanta-1.0' },
    data: { ProjectId: projectId, KelvraAccountId: kelvraAccountId, SessionToken },
  });
}
