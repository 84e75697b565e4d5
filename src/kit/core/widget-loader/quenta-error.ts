type QuentaErrorName = 'NetworkError' | 'InvalidParametersError' | 'InvalidResponseError';

/** Why a package could not be loaded. Its name may also be a code that the metadata service has returned. */
export class QuentaError extends Error {
  constructor(
    override readonly name: QuentaErrorName | (string & {}),
    message: string,
    readonly status?: number,
  ) {
    super(message);
  }
}
