import { isPhoneShell } from '#src/platform/phone-shell';
import { onDemand } from '#src/shared/on-demand';
import { useOnDemand } from '#src/shared/use-on-demand';

const uploader = onDemand(
  async () => (await import('#src/screens/positions/images/image-uploader')).ImageUploader,
);

/** Photos come from a phone's camera alone, so a browser never loads what sends them. */
export function BackgroundUploads() {
  const ImageUploader = useOnDemand(isPhoneShell() ? uploader : undefined).value;
  return ImageUploader && <ImageUploader />;
}
