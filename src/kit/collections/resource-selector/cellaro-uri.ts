/** An object in the store, a version of one, or a bucket. */
export interface CellaroResource {
  /** `cellaro://`, the bucket and the path in it. */
  uri: string;
  versionId?: string;
}

const SCHEME = 'cellaro://';

export function splitCellaroUri(uri: string): { bucket: string; path: string } {
  const [bucket = '', ...path] = uri.replace(SCHEME, '').split('/');
  return { bucket, path: path.join('/') };
}

/** The keys of folders end in a slash of their own. */
export function joinCellaroPath(pieces: readonly string[]): string {
  return pieces.reduce((path, piece) => path + (path === '' || path.endsWith('/') ? '' : '/') + piece, '');
}

export function makeCellaroUri(pieces: readonly string[]): string {
  return SCHEME + joinCellaroPath(pieces);
}

/** Such as "my-plant.2024": labels between single dots. */
const DNS_NAME = /^[a-z\d]([a-z\d-]*[a-z\d])?(\.[a-z\d]([a-z\d-]*[a-z\d])?)*$/;

export type CellaroUriError =
  | 'validationPathMustBegin'
  | 'validationBucketLowerCase'
  | 'validationBucketMustNotContain'
  | 'validationBucketLength'
  | 'validationBucketMustComplyDns';

/** Names the text that tells what is wrong. The path may be anything. */
export function validateCellaroUri(uri: string): CellaroUriError | undefined {
  if (uri === '') return undefined;
  if (!uri.startsWith(SCHEME)) return 'validationPathMustBegin';
  const { bucket } = splitCellaroUri(uri);
  if (!/^[a-z\d]/.test(bucket)) return 'validationBucketLowerCase';
  if (/[A-Z]/.test(bucket)) return 'validationBucketMustNotContain';
  if (bucket.length < 3 || bucket.length > 63) return 'validationBucketLength';
  if (!DNS_NAME.test(bucket)) return 'validationBucketMustComplyDns';
  return undefined;
}
