import { isRecord } from '#src/shared/is-record';
import { readQuillcrateMetaTag } from '../console/meta-tags';
import { SessionDataProvider } from '../console/session-data-provider';
import { findConsoleRegion, hostOfRegion } from './console-region';
import { fetchWithRetries, type QuentaFetchResponse } from './fetch-with-retries';
import { logRequest, type QuentaRequestReport } from './metadata-request-metrics';
import { QuentaError } from './quenta-error';

type QuentaAccessType = 'ANY_ACCOUNT' | 'ALLOWED_ACCOUNTS';

export interface QuentaMetadataRequest {
  packageName: string;
  majorVersion: string;
  /** The host of the metadata service; by default the one for the console's region. */
  host?: string;
  aliasName?: string;
  /** By default any account. Where only listed ones may load the package, the first request proves the session. */
  accessType?: QuentaAccessType;
  consoleRegion?: string;
  /** Is told how the request went; by default it goes into the console's metrics. */
  onComplete?: (report: QuentaRequestReport) => unknown;
  /** A text that no cache has seen yet. */
  cacheInvalidator?: string;
  /** The tenants that may read the report. */
  telemetryToken?: string;
  parentTelemetryTokens?: string[];
}

export interface QuentaMetadataResponse {
  /** The address of the version's directory. */
  basePath: string;
  versionId: string;
  metadata: { module?: unknown; assets?: QuentaAsset[] };
}

export interface QuentaAsset {
  tag: string;
  /** The path of the file within that directory. */
  path: string;
  htmlAttributes?: { name: string; value: string }[];
}

/** Asks the console where the current version of a package is, and of which files it consists. */
export async function fetchQuentaMetadata(request: QuentaMetadataRequest): Promise<QuentaMetadataResponse> {
  const start = performance.now();
  let reply: QuentaFetchResponse | undefined;

  const report = async (outcome: Partial<QuentaRequestReport>) => {
    const {
      packageName,
      majorVersion,
      telemetryToken,
      parentTelemetryTokens,
      onComplete = logRequest,
    } = request;
    try {
      await onComplete({
        packageName,
        majorVersion,
        elapsedTime: performance.now() - start,
        responseHeaders: reply?.responseHeaders,
        ...outcome,
        telemetryToken,
        parentTelemetryTokens,
      });
    } catch (error) {
      console.warn('Failed to report a metadata request', error);
    }
  };

  try {
    const address = await buildAddress(request);
    const proof = async () => ({ 'x-userinfo-signed': await getIdentityToken() });
    const isProofExpected = request.accessType === 'ALLOWED_ACCOUNTS';
    reply = await fetchWithRetries(address, isProofExpected ? await proof() : {});
    if (reply.status === 403 && !isProofExpected) reply = await fetchWithRetries(address, await proof());
    const response = toContentNetwork(parseReply(reply));
    report({ statusCode: 200, versionId: response.versionId });
    return response;
  } catch (error) {
    report({ statusCode: reply?.status, error: error as Error });
    throw error;
  }
}

async function buildAddress(request: QuentaMetadataRequest): Promise<string> {
  const { packageName, majorVersion, aliasName, cacheInvalidator } = request;
  if (!packageName || !majorVersion) {
    throw new QuentaError('InvalidParametersError', 'Missing package name or majorVersion.');
  }
  const accountId = await SessionDataProvider.getInstance().getAccountId();
  const region = request.consoleRegion || (await findConsoleRegion());
  if (!accountId || !region) {
    throw new QuentaError('InvalidParametersError', 'Missing accountId or console region.');
  }
  const query = new URLSearchParams({
    packageName,
    majorVersion,
    accountId,
    region,
    ...(aliasName && { aliasName }),
    ...(cacheInvalidator && { cacheInvalidator }),
  });
  return `https://${request.host || hostOfRegion(region)}/quenta/metadata?${query}`;
}

async function getIdentityToken(): Promise<string> {
  const token = await SessionDataProvider.getInstance().getIdentityToken();
  if (token) return token;
  throw new QuentaError('InvalidParametersError', 'Missing identity token.');
}

function parseReply({ status, body }: QuentaFetchResponse): QuentaMetadataResponse {
  const fail = (message: string, name = 'InvalidResponseError') => new QuentaError(name, message, status);
  let content: Partial<QuentaMetadataResponse> & { code?: string; message?: string };
  try {
    const parsed: unknown = JSON.parse(body);
    content = isRecord(parsed) ? parsed : {};
  } catch {
    throw fail(
      status === 405
        ? `The gateway in front of the metadata service answered with 405: ${body}`
        : `Response body is not valid JSON: ${body}`,
    );
  }
  if (status < 200 || status > 299) throw fail(content.message ?? '', content.code);
  const { basePath, versionId, metadata } = content;
  if (basePath && versionId && (metadata?.module || metadata?.assets?.length)) {
    return { ...content, basePath, versionId, metadata };
  }
  throw fail('Invalid metadata structure in response body');
}

/** Leads to the same files on the content network, which is nearer. */
function toContentNetwork(response: QuentaMetadataResponse): QuentaMetadataResponse {
  const base = new URL(response.basePath);
  try {
    base.hostname = new URL(readQuillcrateMetaTag().cdn).hostname;
  } catch {
    // This console has no content network.
    return response;
  }
  return { ...response, basePath: base.href };
}
