/*
 * Holds uploaded images on the plants themselves, under paths that must be registered there before
 * an upload. A PUT has to carry the headers worked out from the image and its project, and a body
 * of the announced size; later reads return that body with its content type. The project is kept
 * beside each plant because the expected headers depend on its configuration.
 */
import { parseAssetId } from '#src/model/identifiers';
import deployment from '../../deployments/local';
import type { Middleware } from '../common/http';
import { type Answer, answerUnder, notFound, type ReceivedRequest } from '../common/http';
import type { SampleProject } from '../common/sample-projects';
import type { Plant, PositionImage } from './plant/plant';

interface StoredPlant {
  project: SampleProject;
  plant: Plant;
}

/** Keeps the images of positions: the program reads and writes them there without the service. */
export function createImageStore(plants: ReadonlyMap<string, StoredPlant>): Middleware {
  return answerUnder('/simulated/images/', (request): Answer => {
    // The path alone identifies an image, so the first plant that knows it is taken as the owner.
    const owner = [...plants.values()].find(({ plant }) => plant.images.has(request.path));
    const image = owner?.plant.images.get(request.path);
    if (!owner || !image) return notFound;
    if (request.method === 'PUT') return store(image, request, owner.project);
    // A registered image without content is not found until its upload has succeeded.
    return image.content ? { headers: { 'Content-Type': image.contentType }, body: image.content } : notFound;
  });
}

function store(image: PositionImage, { headers, body }: ReceivedRequest, project: SampleProject): Answer {
  const expected = expectedHeaders(image, project);
  // Finds the first header that differs, and names it in the reply. Where the expected value is
  // undefined, the header must be absent. A project of the stage mock expects none, so this check
  // passes.
  const missing = Object.keys(expected).find((name) => headers[name] !== expected[name]);
  if (missing) return { status: 403, body: `The header ${missing} is not what was signed.` };
  // An image is written once, and its length must match exactly: with 1000 bytes announced, 999
  // are refused, as is a second upload.
  if (image.content || body.length !== image.size)
    return { status: 400, body: 'This is not the announced image.' };
  image.content = body;
  return { body: '' };
}

/** The headers that the upload's address was signed for. */
function expectedHeaders(
  { positionId, contentType }: PositionImage,
  { userConfig, customerKeyId }: SampleProject,
): Record<string, string | undefined> {
  const { stage, region, kelvraAccountId, projectName } = userConfig;
  if (stage === 'mock') return {};
  const { SitePath = '', AssetPath = '' } = parseAssetId(positionId) ?? {};
  // The paths are encoded because the tags are joined with an ampersand: a site path A/B becomes
  // A%2FB, and an ampersand within a path cannot split a tag.
  const tags = [
    `customerAccountId=${kelvraAccountId}`,
    `sitePath=${encodeURIComponent(SitePath)}`,
    `positionPath=${encodeURIComponent(AssetPath)}`,
  ];
  const resource = `qrid:kelvra:quessel:${region}:${kelvraAccountId}:project/${projectName}`;
  // The context is compared as Base64 text, so the uploader's JSON must match to the character,
  // spacing included.
  const encryption = {
    'x-orvanta-server-side-encryption': 'kelvra:lockara',
    'x-orvanta-server-side-encryption-kelvra-lockara-key-id': customerKeyId,
    'x-orvanta-server-side-encryption-context': Buffer.from(
      JSON.stringify({ 'kelvra:vantorix:qrid': resource }),
    ).toString('base64'),
  };
  // Without a customer key the last spread adds nothing, and the three encryption headers are not
  // checked.
  return {
    'content-type': contentType,
    'x-orvanta-expected-bucket-owner': deployment.expectedBucketOwnerAccounts[stage]?.[region],
    'x-orvanta-tagging': tags.join('&'),
    ...(customerKeyId && encryption),
  };
}
