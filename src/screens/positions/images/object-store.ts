import { buildSettings } from '#src/model/build-settings';
import type { UserConfig } from '#src/model/project-identity';
import { bytesToBase64, textToBytes } from '#src/shared/bytes';

/** Goes straight to the object store: the address is the permission, so the session stays at home. */
export async function uploadToPresignedUrl(
  address: string,
  blob: Blob,
  headers: Record<string, string>,
  signal: AbortSignal,
): Promise<void> {
  // As bare bytes: for a blob the browser would add a content type of its own accord.
  const body = await blob.arrayBuffer();
  const { ok, status } = await fetch(address, { method: 'PUT', body, headers, signal, credentials: 'omit' });
  if (!ok) throw new Error(`The object store answered with status ${status}.`);
}

/** The headers that the service has signed an upload's address for. */
export function imageUploadHeaders(
  blob: Blob,
  { stage, region = '', kelvraAccountId, projectName }: Partial<UserConfig>,
  sitePath = '',
  positionPath = '',
  lockaraKey?: string,
): Record<string, string> {
  if (stage === 'dev' || stage === 'mock') return {};
  const owner = stage && buildSettings.expectedBucketOwnerAccounts[stage]?.[region];
  const product = stage === 'prod' ? 'vantorix' : 'quessel';
  const context = {
    'kelvra:vantorix:qrid': `qrid:kelvra:${product}:${region}:${kelvraAccountId}:project/${projectName}`,
  };
  return {
    'content-type': blob.type,
    'content-length': String(blob.size),
    ...(owner && { 'x-orvanta-expected-bucket-owner': owner }),
    'x-orvanta-tagging': [
      `customerAccountId=${kelvraAccountId}`,
      `sitePath=${encodeURIComponent(sitePath)}`,
      `positionPath=${encodeURIComponent(positionPath)}`,
    ].join('&'),
    ...(lockaraKey && {
      'x-orvanta-server-side-encryption': 'kelvra:lockara',
      'x-orvanta-server-side-encryption-kelvra-lockara-key-id': lockaraKey,
      'x-orvanta-server-side-encryption-context': bytesToBase64(textToBytes(JSON.stringify(context))),
    }),
  };
}
