/*
 * Draws one node of the site tree and, through itself, the nodes below it. Each item keeps its own
 * fold state, while the current location comes from the store. A choice either selects the
 * location or moves to its asset list, and closes the selector in both cases.
 */
import { clsx } from 'clsx';
import { useState } from 'react';
import { useHasLocationHierarchy } from '#src/access/use-has-location-hierarchy';
import { useSelectLocation } from '#src/context/place/use-select-location';
import { setSelectSiteOpen } from '#src/context/use-select-site-open';
import { ancestorLocationIds } from '#src/model/location-tree';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { useAppSelector } from '#src/store/store';
import { UnstyledInlineButton } from '#src/widgets/buttons/plain-buttons';
import { Icon } from '#src/widgets/kit-facade';
import styles from './site-selector.module.css';
import type { SiteNode } from './site-tree';

/** A location and, when they are unfolded, those below it. The way to the current one is open from the start. */
export function SiteSelectorItem({ location, childCount, nodes }: SiteNode) {
  const { Id, DisplayName, Restricted } = location;
  const { selectLocation } = useSelectLocation();
  const hasLocations = useHasLocationHierarchy();
  const { locationsById, currentLocationId = '' } = useAppSelector(({ locations }) => locations);
  const isCurrent = Id === currentLocationId;
  // Computed once, when the item mounts: it starts open if it is the current location or one of
  // its ancestors. With plant/mill/line current, plant and mill start open and a sibling hall
  // starts closed. Later changes of the current location leave the folds as they are.
  const [isExpanded, setIsExpanded] = useState(
    () => isCurrent || ancestorLocationIds(currentLocationId, locationsById).has(Id),
  );
  const listId = `${Id}-sublocations`;

  function choose() {
    // The list of sites belongs to the root alone.
    const leavesSiteList =
      !isCurrent && !hasLocations && routes.siteList.match(getHistory().location.pathname);
    // The new address names the chosen location itself, so selectLocation isn't called here. In
    // the other cases, such as choosing the current location again, the user stays on the page.
    if (leavesSiteList) getHistory().push(routes.assetList.url({ LocationId: Id }));
    else selectLocation(Id);
    setSelectSiteOpen(false);
  }

  return (
    <li>
      <div className={styles.row}>
        {nodes.length > 0 && (
          <UnstyledInlineButton
            className={clsx(styles.expander, !isExpanded && styles.collapsed)}
            aria-label={DisplayName}
            aria-expanded={isExpanded}
            aria-controls={listId}
            onClick={() => setIsExpanded(!isExpanded)}
          >
            <Icon name="angle-down" />
          </UnstyledInlineButton>
        )}
        <UnstyledInlineButton
          role="link"
          className={clsx(styles.label, isCurrent && styles.current)}
          aria-current={isCurrent || undefined}
          data-cy={`select-site-${Id}`}
          disabled={Restricted}
          onClick={choose}
        >
          {DisplayName}
          {childCount > 0 && ` (${childCount})`}
        </UnstyledInlineButton>
      </div>
      {isExpanded && nodes.length > 0 && (
        <ul id={listId} className={styles.list}>
          {nodes.map((node) => (
            <SiteSelectorItem key={node.location.Id} {...node} />
          ))}
        </ul>
      )}
    </li>
  );
}
