import { pathsOfId } from '../../model/record-converters';
import { listPositionsRequest } from '../../service/requests/assets';

/** Brings the positions of an asset into the store. */
export function loadPositions(assetId: string) {
  return listPositionsRequest({ ...pathsOfId(assetId), Recursive: true }).doRequest();
}
