/*
 * Tells of recalled sensors above the list of assets. The project in the store decides whether
 * there is a recall, the path and the screen size decide whether the list is in view, and the
 * brand's configuration supplies the names and the link.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { routes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import { Alert } from '#src/widgets/kit-facade';

/** Stands above the list of assets for as long as the project has a sensor that was recalled. */
export function RecallBanner() {
  const { t } = useTranslation();
  const { brandNameTrl, recallDocLink, exSensorModels, availableSensorModels } = useAppContext().brandConfig;
  const isMobile = useIsMobile();
  const { pathname } = useLocation();
  const hasRecall = useAppSelector(({ project }) => project?.HasRecallEvent);
  // On mobile the details page doesn't count as showing the list; elsewhere it does.
  const isOverList = routes.assetList.match(pathname) || (!isMobile && routes.assetDetails.match(pathname));
  // Stays below the hooks, which must run in the same number on each render.
  if (!hasRecall || !isOverList) return null;

  // Names the first model alone. One that the map doesn't know is shown by its own identifier, and
  // an empty list gives the word for unknown.
  const [model] = exSensorModels;
  const Sensor = model ? (availableSensorModels.get(model) ?? model) : t('common.unknown');
  return (
    <Alert type="info" statusIconAriaLabel="recalled-sensors-info" header={t('recall.banner.title')}>
      {t('recall.banner.content', { Brand: t(brandNameTrl), Sensor })}
      {recallDocLink && (
        <>
          {' '}
          {t('recall.banner.instruction')}
          <div>
            <ExternalLink href={recallDocLink} dataCy={recallDocLink} />
          </div>
        </>
      )}
    </Alert>
  );
}
