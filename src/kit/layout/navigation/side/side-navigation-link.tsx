/*
 * Draws the link of a plain item or of either kind of group, with its mark for the active page,
 * its icon for a new tab and any extra content after it. The click comes from FollowLink without
 * an item, and the item is added here before it goes up.
 */
import { clsx } from 'clsx';
import type { SyntheticEvent } from 'react';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { InternalIcon } from '#src/kit/display/icon/icon';
import { FollowLink } from '../follow-link';
import type { ExpandableLinkGroupItem, LinkGroupItem, LinkItem } from './item-tree';
import styles from './side-navigation.module.css';

type ItemWithLink = LinkItem | LinkGroupItem | ExpandableLinkGroupItem;

interface SideNavigationLinkProps {
  item: ItemWithLink;
  activeHref: string | undefined;
  /** The place in the tree, as analytics tells it. */
  position: string;
  /** Of a link that leads a group which opens and closes. */
  expanded?: boolean;
  onFollow(item: ItemWithLink, event: SyntheticEvent): void;
}

/**
 * The info stands outside the anchor, so a click on it doesn't follow the link. Without a value
 * for expanded, React leaves the attribute out, and the link isn't announced as one that opens
 * something.
 */
export function SideNavigationLink({
  item,
  activeHref,
  position,
  expanded,
  onFollow,
}: SideNavigationLinkProps) {
  const { text, href } = item;
  // Only plain links can be external; for a group both values fall back to false and undefined.
  const { external = false, externalIconAriaLabel } = item.type === 'link' ? item : {};
  // An exact comparison of strings: #pump and /#pump are different pages here.
  const isActive = href === activeHref;
  return (
    <>
      <FollowLink
        owner="SideNavigation"
        href={href}
        className={clsx(styles.link, isActive && styles['link-active'])}
        aria-current={isActive ? 'page' : undefined}
        aria-expanded={expanded}
        {...(external && { target: '_blank', rel: 'noopener noreferrer' })}
        onFollow={(event) => onFollow(item, event)}
        {...analyticsMetadataAttributes({
          action: 'click',
          detail: { position, label: `.${styles['link-text']}`, href, external: `${external}` },
        })}
      >
        <span className={styles['link-text']}>{text}</span>
        {external && (
          <span
            className={styles['external-icon']}
            {...(externalIconAriaLabel && { role: 'img', 'aria-label': externalIconAriaLabel })}
          >
            <InternalIcon name="external" />
          </span>
        )}
      </FollowLink>
      {'info' in item && item.info && <span className={styles.info}>{item.info}</span>}
    </>
  );
}
