import { useTranslation } from 'react-i18next';
import { readNamedPlace } from '#src/context/place/named-place';
import { loadAgain, unreachedId } from '#src/context/place/use-current-virtual-asset';
import { useLocation } from '#src/routing/use-location';
import { ContentPanel } from '../panels/content-panel';
import { LoadFailure } from '../tables/load-failure';
import { NotFound } from './not-found';

/** Stands for the asset or position that the address names. Poor reception must not cost the user that address. */
export function MissingRecord() {
  const { t } = useTranslation();
  const { AssetId, PositionId } = readNamedPlace(useLocation());
  const failedId = unreachedId.useValue();
  if (!failedId || failedId !== (PositionId ?? AssetId)) return <NotFound />;
  return (
    <ContentPanel>
      <LoadFailure title={t(PositionId ? 'position.load_failed' : 'asset.load_failed')} onRetry={loadAgain} />
    </ContentPanel>
  );
}
