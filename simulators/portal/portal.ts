/*
 * Answers the browser's visit to the sign-in portal, between the start and the finish of an
 * attempt. A GET with a known state shows the people to choose from; the POST of that form records
 * the answer on the shared attempt and redirects to the program. The code handed out here is the
 * one that the attempt store later compares when the sign-in is finished.
 */
import type { Middleware } from '../common/http';
import { answerUnder, notFound } from '../common/http';
import { htmlHeaders } from '../common/page';
import type { SampleProject } from '../common/sample-projects';
import { createToken } from '../common/sessions';
import { type Directory, drawExpiredPage, drawProjectsPage, drawSignInPage } from './portal-pages';
import type { SignInAttempts } from './sign-in-attempts';

interface PortalOptions {
  attempts: SignInAttempts;
  peopleOf: (project: SampleProject) => Directory;
}

/** The page that asks people who they are and sends them back to the program with the answer. */
export function createPortal({ attempts, peopleOf }: PortalOptions): Middleware {
  return answerUnder('/simulated/portal', ({ method, path, query, body }) => {
    if (path !== '') return notFound;
    const fields = method === 'POST' ? new URLSearchParams(body.toString()) : query;
    const state = fields.get('state');
    if (method === 'GET' && !state) return { headers: htmlHeaders, body: drawProjectsPage() };
    const attempt = attempts.findByState(state ?? '');
    // A GET must name exactly the return address that the attempt began with. A POST carries only
    // state and choice, so its state alone finds the attempt.
    const isAsked = method === 'POST' || fields.get('redirect_uri') === attempt?.returnAddress;
    if (!attempt || !isAsked) return { status: 400, headers: htmlHeaders, body: drawExpiredPage() };

    const people = peopleOf(attempt.project);
    if (method === 'GET') return { headers: htmlHeaders, body: drawSignInPage(attempt, people) };

    const choice = fields.get('choice') ?? '';
    const answer: Record<string, string> = { state: attempt.state };
    // A choice found in the directory becomes a fresh code, kept on the attempt; choosing again
    // replaces it, and the earlier code no longer matches. Of the other values only access_denied
    // is passed on as it is: an unknown name ends as server_error.
    if (people.has(choice)) {
      attempt.answer = { code: createToken(), userName: choice };
      answer.code = attempt.answer.code;
    } else answer.error = choice === 'access_denied' ? choice : 'server_error';
    const Location = `${attempt.returnAddress}?${new URLSearchParams(answer)}#/auth/sso`;
    return { status: 303, headers: { Location }, body: '' };
  });
}
