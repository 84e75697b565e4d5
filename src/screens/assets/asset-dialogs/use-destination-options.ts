/*
 * Builds the choices of a destination picker from the locations in the store, first as a full list
 * and then narrowed by the typed text. The two steps are memoised apart, so a keystroke reruns the
 * filter but not the building of paths.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useRootLocation } from '#src/access/use-locations';
import { locationDisplayPath } from '#src/model/location-tree';
import { useAppSelector } from '#src/store/store';

/** The locations that an asset can move to, and those of them whose path holds the text. The root is none. */
export function useDestinationOptions(parentId: string, filterText: string) {
  const { t } = useTranslation();
  // While the root isn't known this is undefined, and the filter below then lets no location
  // through.
  const rootId = useRootLocation()?.Id;
  const locationsById = useAppSelector(({ locations }) => locations.locationsById);

  const options = useMemo(
    () =>
      Object.values(locationsById)
        .filter(({ Id, Restricted }) => rootId && Id !== rootId && !Restricted)
        .map(({ Id, DisplayName }) => {
          const path = locationDisplayPath(locationsById, Id);
          return {
            value: Id,
            DisplayName,
            label: Id === parentId ? t('site.current_postfix', { DisplayName }) : DisplayName,
            description: path.join(' › '),
            disabled: Id === parentId,
            filteringAnchor: path.join(' ').toLowerCase(),
          };
        }),
    [locationsById, rootId, parentId, t],
  );
  // Lower-cased like the anchor, so " Hall " finds "main hall". Blank text matches every option.
  const wanted = filterText.trim().toLowerCase();
  const matching = useMemo(
    () => options.filter(({ filteringAnchor }) => filteringAnchor.includes(wanted)),
    [options, wanted],
  );
  return { options, matching };
}
