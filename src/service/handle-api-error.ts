import { ApiErrorType } from '#src/model/api-error';
import { addApiError } from '#src/store/slices/api-errors';
import { getStore } from '#src/store/store';
import { getErrorData } from './request-error';
import { getErrorCode, getErrorType } from './service-errors';

/**
 * Records a failure to which the service gave a kind, for the error handler to deal with. Answers false for any
 * other failure: then nobody has told the user yet.
 */
export async function handleApiError(
  error: unknown,
  target: string,
  sessionToken: string | undefined,
  body: object = {},
): Promise<boolean> {
  const type = getErrorType(error);
  if (!type) return false;

  const store = await getStore();
  if (type === ApiErrorType.ACCESS_DENIED && sessionToken !== store.getState().identity.sessionToken) {
    console.info('Ignoring ACCESS_DENIED response from API because the session token is outdated');
    return true;
  }
  const errorBody = getErrorData(error);
  store.dispatch(addApiError({ type, target, body, errorCode: getErrorCode(errorBody), errorBody }));
  return true;
}
