export interface QuentaMetadataRequest {
  packageName: string;
  majorVersion: string;
}

/** The exports of a package that the console publishes. Nothing looks packages up yet, so none is found. */
export async function loadQuentaModule(
  _page: Document,
  { packageName }: QuentaMetadataRequest,
): Promise<unknown> {
  throw new Error(`Nothing tells where ${packageName} is published`);
}
