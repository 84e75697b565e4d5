import { ignoreFailure } from '#src/service/ignore-failure';
import { getProjectRequest } from '#src/service/requests/project';

/** The project says whether it holds recalled sensors, and a deleted one may have been the last. */
export function refreshRecallFlag() {
  getProjectRequest().doRequest().catch(ignoreFailure);
}
