import { pathsOfId } from '#src/model/record-converters';
import { listPositionsRequest } from '#src/service/requests/assets';

/** Brings the positions of an asset into the store. */
export function loadPositions(assetId: string) {
  return listPositionsRequest({ ...pathsOfId(assetId), Recursive: true }).doRequest();
}
