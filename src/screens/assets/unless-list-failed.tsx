import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAssetListLoader } from '#src/context/use-asset-list-loader';
import { LoadFailure } from '#src/widgets/tables/load-failure';

/** Wraps whatever says that there are no assets, which a failed request doesn't tell. */
export function UnlessListFailed({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  const listLoader = useAssetListLoader();
  if (!listLoader?.hasFailed) return children;
  return <LoadFailure title={t('asset.list_load_failed')} onRetry={listLoader.reload} />;
}
