import { locationDisplayPath } from '#src/model/location-tree';
import { useAppSelector } from '#src/store/store';
import { Icon } from '../kit-wrappers/icon';
import styles from './location-breadcrumb.module.css';

/** The way from the project's root down to a location. */
export function LocationBreadcrumb({ locationId }: { locationId: string }) {
  const locationsById = useAppSelector(({ locations }) => locations.locationsById);
  return (
    <span className={styles.path}>
      {locationDisplayPath(locationsById, locationId).map((name, depth) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: names may repeat along the way, depths don't
        <span key={depth}>
          {depth > 0 && (
            <>
              {' '}
              <Icon name="angle-right" variant="subtle" />{' '}
            </>
          )}
          {name}
        </span>
      ))}
    </span>
  );
}
