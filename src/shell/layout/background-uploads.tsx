import { isPhoneShell } from '../../platform/phone-shell';
import { onDemand } from '../../shared/on-demand';
import { useOnDemand } from '../../shared/use-on-demand';

const uploader = onDemand(
  async () => (await import('../../screens/positions/images/image-uploader')).ImageUploader,
);

/** Photos come from a phone's camera alone, so a browser never loads what sends them. */
export function BackgroundUploads() {
  const ImageUploader = useOnDemand(isPhoneShell() ? uploader : undefined).value;
  return ImageUploader && <ImageUploader />;
}
