import { useLocation } from '#src/routing/use-location';
import { type AnswerFields, parseAuthResponse } from './answer-address';

/** The portal's answer in the page's address, if there is one. */
export function usePortalAnswer(): AnswerFields | undefined {
  // The program's own address is only the fragment, but the two change together.
  useLocation();
  return parseAuthResponse(window.location.href);
}
