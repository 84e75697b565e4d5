import { createSharedState } from '#src/shared/shared-state';

const nothingDone = { isGatewayConnected: false, isAssetConnected: false, isSensorConnected: false };
const info = createSharedState(nothingDone);

/** The steps of the guide that were completed since the sign-in. */
export const useGettingStartedInfo = info.useValue;

export function completeStep(flag: keyof typeof nothingDone) {
  info.set({ ...info.get(), [flag]: true });
}

export function resetGettingStartedInfo() {
  info.set(nothingDone);
}
