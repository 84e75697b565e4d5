/*
 * Stands in for the phone's camera and its file storage, which share one map of photos.
 * `getPicture` draws an image, stores it as a JPEG under a made-up address and returns that
 * address, which `read` turns into bytes. After `cleanUp` the earlier addresses throw.
 */
import { type CameraFacility, cameraSources, type FileFacility } from '#src/platform/phone-shell';

/** A camera that draws a bearing, numbered so that the photos can be told apart, and the files it leaves. */
export function createCamera(report: (text: string) => void) {
  const photos = new Map<string, Blob>();
  let count = 0;

  const camera: CameraFacility = {
    async getPicture({ sourceType, targetWidth, targetHeight, quality }) {
      // Counted before the wait for the JPEG, so overlapping calls get different addresses.
      count += 1;
      const address = `file:///cache/photo-${count}.jpg`;
      const canvas = drawBearing(targetWidth, targetHeight, count);
      photos.set(address, await canvas.convertToBlob({ type: 'image/jpeg', quality: quality / 100 }));
      report(sourceType === cameraSources.camera ? 'Took a photo' : 'Picked a photo');
      return address;
    },
    cleanUp: async () => photos.clear(),
  };
  const files: FileFacility = {
    async read(address) {
      const photo = photos.get(address);
      if (!photo) throw new Error('There is no such file.');
      return photo.arrayBuffer();
    },
  };
  return { camera, files };
}

function drawBearing(width: number, height: number, number: number): OffscreenCanvas {
  const canvas = new OffscreenCanvas(width, height);
  const pen = canvas.getContext('2d');
  if (!pen) return canvas;
  // Hues wrap at 360 degrees: photo 1 has 67, photo 6 has 402, which is 42.
  pen.fillStyle = `hsl(${number * 67} 25% 45%)`;
  pen.fillRect(0, 0, width, height);
  // The largest disc comes first, or it would cover the others.
  for (const [share, color] of [
    [0.4, '#c9ced1'],
    [0.32, '#59636a'],
    [0.22, '#e6e9ea'],
  ] as const) {
    pen.beginPath();
    pen.arc(width / 2, height / 2, width * share, 0, 2 * Math.PI);
    pen.fillStyle = color;
    pen.fill();
  }
  Object.assign(pen, {
    fillStyle: '#1b2429',
    font: `${width / 4}px sans-serif`,
    textAlign: 'center',
    textBaseline: 'middle',
  });
  pen.fillText(String(number), width / 2, height / 2);
  return canvas;
}
