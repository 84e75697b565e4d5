import { useAccessRight } from '#src/access/use-access-right';
import { useFreshList } from '#src/service/hooks/use-fresh-list';
import type { ListLoaderOptions, Page } from '#src/service/hooks/use-list-loader';
import { useRequest } from '#src/service/hooks/use-request';
import { ignoreFailure } from '#src/service/ignore-failure';
import { listAccessRolesRequest } from '#src/service/requests/users';

/** Loads who holds which role, once the user is known to have the right, and the roles that there are. */
export function useAssociationList<Body extends Page, Data extends Page>(
  options: Pick<ListLoaderOptions<Body, Data>, 'api' | 'body' | 'onRequestFinished'>,
) {
  const roles = useRequest(listAccessRolesRequest, {});
  return useFreshList<Body, Data>({
    ...options,
    isDisabled: !useAccessRight('READ', 'QUESSEL_POLICY', { isStrict: true }),
    onRequestFinished(body, data, isAutoRefresh) {
      // The service answers again, and without the roles no dialog has anything to offer.
      if (data && roles.status === 'ERROR') roles.doRequest({}).catch(ignoreFailure);
      options.onRequestFinished?.(body, data, isAutoRefresh);
    },
  });
}
