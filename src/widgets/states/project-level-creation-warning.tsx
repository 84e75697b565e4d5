/*
 * Draws a warning with a link to further help; the wording depends on whether there is a location
 * hierarchy.
 */
import { useTranslation } from 'react-i18next';
import { useHasLocationHierarchy } from '#src/access/use-has-location-hierarchy';
import { useAppContext } from '#src/context/app-context';
import { Alert } from '#src/kit/display/messages/alert/alert';
import { ExternalLink } from '../buttons/external-link';

/** For a new asset that would stand beside the project's locations instead of in one. */
export function ProjectLevelCreationWarning() {
  const { t } = useTranslation();
  const hasLocations = useHasLocationHierarchy();
  // The brand supplies a key for `t` and not the address itself, so the link can lead to a
  // different page for each language.
  const { addAssetTrl } = useAppContext().brandConfig.helpLinks;
  const text = hasLocations
    ? 'asset.project_level_creation_warning_asset_movement_new'
    : 'asset.project_level_creation_warning_asset_movement';
  return (
    <Alert type="warning" data-cy="project-level-creation-warning">
      {t(text)} <ExternalLink href={t(addAssetTrl)} text={t('common.learn_more')} />
    </Alert>
  );
}
