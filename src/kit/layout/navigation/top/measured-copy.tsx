import { clsx } from 'clsx';
import { type Ref, useRef } from 'react';
import { useSizeObserver } from '#src/kit/core/dom/use-size-observer';
import { Identity, type TopNavigationIdentity } from './identity';
import { type EndOffset, MenuDropdownTrigger } from './menu-dropdown';
import styles from './top-navigation.module.css';
import type { TopNavigationUtilityDefinition } from './utility-definitions';
import { UtilitySlot } from './utility-slot';

interface MeasuredCopyProps {
  ref: Ref<HTMLDivElement>;
  widthClass: string;
  identity: TopNavigationIdentity;
  hasSearch: boolean;
  searchUtility: TopNavigationUtilityDefinition;
  utilities: readonly TopNavigationUtilityDefinition[];
  endOffset: EndOffset;
  menuText: string | undefined;
  onResize(): void;
}

/** The bar with everything in it, each utility with and without its text. It is never seen and can't be reached. */
export function MeasuredCopy({
  ref,
  widthClass,
  identity,
  hasSearch,
  searchUtility,
  utilities,
  endOffset,
  menuText,
  onResize,
}: MeasuredCopyProps) {
  // Pictures and fonts come later than the bar.
  const identityRef = useRef<HTMLDivElement>(null);
  const utilitiesRef = useRef<HTMLDivElement>(null);
  useSizeObserver(identityRef, onResize);
  useSizeObserver(utilitiesRef, onResize);

  const copies = [false, true].flatMap((hideText) =>
    utilities.map((definition, index) => ({
      key: `${index} ${hideText}`,
      definition,
      hideText,
      offsetRight: index === utilities.length - 1 ? endOffset : undefined,
    })),
  );
  return (
    <div className={styles['copy-frame']} aria-hidden="true" inert>
      <div ref={ref} className={clsx(styles.bar, styles[widthClass], styles.copy)}>
        <div className={styles.content}>
          <Identity ref={identityRef} identity={identity} />
          {/* Its width is that of the room alone. A second field would take the owner's ref and ids. */}
          {hasSearch && <div className={styles.search} />}
          <div ref={utilitiesRef} className={styles.utilities}>
            {hasSearch && <UtilitySlot definition={searchUtility} data-utility-special="search" />}
            {copies.map(({ key, ...copy }) => (
              <UtilitySlot key={key} {...copy} data-utility-hide={`${copy.hideText}`} />
            ))}
            <div data-utility-special="menu-trigger">
              <MenuDropdownTrigger isOpen={false} offsetRight="l">
                {menuText}
              </MenuDropdownTrigger>
            </div>
          </div>
        </div>
      </div>
    </div>
  );
}
