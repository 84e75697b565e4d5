import { createSharedState } from '#src/shared/shared-state';

const nothingDone = { isGatewayConnected: false, isAssetConnected: false, isSensorConnected: false };
const gettingStartedInfo = createSharedState(nothingDone);

/** The steps of the guide that were completed since the sign-in. */
export const useGettingStartedInfo = gettingStartedInfo.useValue;

export function completeStep(flag: keyof typeof nothingDone) {
  gettingStartedInfo.set({ ...gettingStartedInfo.get(), [flag]: true });
}

export function resetGettingStartedInfo() {
  gettingStartedInfo.set(nothingDone);
}
