/*
 * Renders one entry of the anchor list as a link, marks it with a class and aria-current while it
 * is active, and hands the event of a followed link to its owner. The indent grows with the level:
 * 16 * 1 + 2 = 18 px at level 1, 34 px at level 2.
 */
import { clsx } from 'clsx';
import type { MouseEvent } from 'react';
import { FollowLink } from '../follow-link';
import type { Anchor } from './anchor';
import styles from './anchor-navigation.module.css';

interface AnchorNavigationItemProps {
  anchor: Anchor;
  index: number;
  isActive: boolean;
  onFollow(event: MouseEvent): void;
}

export function AnchorNavigationItem({ anchor, index, isActive, onFollow }: AnchorNavigationItemProps) {
  const { text, href, level, info } = anchor;
  return (
    <li data-itemid={`anchor-item-${index + 1}`} className={clsx(styles.item, isActive && styles.active)}>
      <FollowLink
        owner="AnchorNavigation"
        href={href}
        onFollow={onFollow}
        className={styles.link}
        aria-current={isActive || undefined}
      >
        <span className={styles.text} style={{ paddingInlineStart: 16 * level + 2 }}>
          {text}
        </span>
        {info && <span className={styles.info}>{info}</span>}
      </FollowLink>
    </li>
  );
}
