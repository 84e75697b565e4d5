import { isHealthyOrUnknown } from '#src/model/asset-urgency';
import type { PositionRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';

/** The class can't be changed while an issue is open: another dialog says so. */
export function editClassDefinition(position: PositionRecord | undefined) {
  return isHealthyOrUnknown(position?.State)
    ? modalDefinitions.editPositionIsoClass
    : modalDefinitions.editPositionIsoClassUnhealthy;
}
