/*
 * Draws SVG pictures for the positions that have a current trouble and returns them by image id.
 * The drawing depends on the machine's seed and the picture's index alone, and the id on the
 * position and index, so the same plant gets the same pictures under the same ids.
 */
import { toAssetId } from '#src/model/identifiers';
import { day } from '../../common/times';
import type { Position, PositionImage } from './plant';
import { noise, uuidOf } from './steady-random';
import { currentTroubles } from './troubles';

/** Where something is wrong, somebody has taken pictures. Since nobody can photograph this plant, they are drawn. */
export function createPhotographs(positions: readonly Position[], now: number): Map<string, PositionImage> {
  const pictured = positions.filter(({ AssetPath }) => currentTroubles[AssetPath]);
  // The seed decides between one and three pictures: a seed of 7 gives 1 + 7 % 3 = 2.
  const images = pictured.flatMap((position) =>
    Array.from({ length: 1 + (position.machine.seed % 3) }, (_, index): [string, PositionImage] => {
      const positionId = toAssetId(position);
      const content = Buffer.from(drawMachine(position.machine.seed, index));
      // Index 0 is 300 days old and each later picture a day younger, so the nearer view is the
      // newer one.
      const addedAt = now - (300 - index) * day;
      const image = { positionId, content, addedAt, contentType: 'image/svg+xml', size: content.length };
      return [uuidOf(`photograph ${positionId} ${index}`), image];
    }),
  );
  return new Map(images);
}

/** A machine on its foundation, with the sensor somewhere on top, from nearer in each further picture. */
function drawMachine(seed: number, nearness: number): string {
  const hue = Math.floor(noise(seed, 41) * 360);
  const sensor = 130 + noise(seed, 42) * 280;
  const [width, height] = [600 / (1 + nearness / 2), 800 / (1 + nearness / 2)];
  // Centres the view on the sensor, which is 60 wide, but keeps it inside the drawing's 600. With
  // `sensor` at 400 and a width of 400, the left edge would be 230 and is held at 200.
  const left = Math.min(Math.max(0, sensor + 30 - width / 2), 600 - width);
  const ribs = [0, 1, 2, 3, 4].map((rib) => `<path d="M110 ${360 + 35 * rib}h380"/>`);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="800" viewBox="${left} ${(800 - height) / 3} ${width} ${height}">
    <path fill="#cfc9c2" d="M0 0h600v800H0z"/>
    <path fill="#8d8881" d="M0 580h600v220H0z"/>
    <path fill="#4d5054" d="M50 545h500v60H50zM500 400h100v50H500z"/>
    <rect x="80" y="320" width="440" height="230" rx="50" fill="hsl(${hue} 40% 42%)"/>
    <g stroke="hsl(${hue} 40% 32%)" stroke-width="8">${ribs.join('')}</g>
    <rect x="${sensor}" y="250" width="60" height="74" rx="10" fill="#f4f6f7" stroke="#56646b" stroke-width="4"/>
    <circle cx="${sensor + 30}" cy="272" r="7" fill="#1d8102"/>
  </svg>`;
}
