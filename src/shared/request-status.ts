/** How far a request that a screen has made has come. */
export type RequestStatus = 'INITIALIZING' | 'LOADING' | 'SUCCESS' | 'ERROR' | 'CANCELED';

export function isLoadingStatus(status: RequestStatus): boolean {
  return status === 'INITIALIZING' || status === 'LOADING';
}

/** How far a request has come, in the words of the kit's selects and lists. */
export function toKitLoadStatus(status: RequestStatus): 'loading' | 'error' | 'finished' {
  if (isLoadingStatus(status)) return 'loading';
  return status === 'ERROR' ? 'error' : 'finished';
}
