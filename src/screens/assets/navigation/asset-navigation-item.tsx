/*
 * Draws one asset of the tree and, while it is unfolded, a row for each of its positions. Clicks
 * and Enter open pages through the history, whereas folding and arrow steps are handed up through
 * callbacks, so the state of both lies with the parent. Focus comes down as a prop: when it turns
 * true, the row hands its element up, and the parent scrolls and focuses. The positions come from
 * a hook, and a component that draws nothing keeps them fresh where the page beside the tree
 * doesn't.
 */
import { clsx } from 'clsx';
import { type KeyboardEvent, memo, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { useFreshPositions } from '#src/service/hooks/use-fresh-positions';
import { AssetStateBadge } from '#src/widgets/asset-state/asset-state-badge';
import { AssetStateIcon } from '#src/widgets/asset-state/asset-state-icon';
import { assetStateText } from '#src/widgets/asset-state/asset-state-text';
import { useSortedPositions } from '#src/widgets/asset-state/use-sorted-positions';
import { UnstyledBlockButton, UnstyledButton } from '#src/widgets/buttons/plain-buttons';
import { Icon } from '#src/widgets/kit-facade';
import { openAsset, openPosition } from '../open-pages';
import styles from './navigation.module.css';

interface AssetNavigationItemProps {
  asset: AssetRecord;
  isExpanded: boolean;
  /** The user is at the asset or at one of its positions. */
  isMarked: boolean;
  /** The user is at the asset itself. */
  isFocused: boolean;
  /** The position on screen, if it is one of this asset. */
  currentPositionId?: string;
  setExpanded: (assetId: string, isExpanded: boolean) => void;
  /**
   * A step of -1 goes to the row above, 1 to the one below.
   */
  onSelectNeighbour: (assetId: string, step: -1 | 1) => void;
  /**
   * Has to keep its identity between renders, as the effect that calls it depends on it.
   */
  onGainFocus: (row: HTMLElement) => void;
}

/**
 * With memo a row renders again only when a prop, or something that its hooks read, has changed.
 * That is why the callbacks take the asset's Id instead of being closures made for each row.
 */
export const AssetNavigationItem = memo(function AssetNavigationItem({
  asset: { Id, DisplayName, State, ConnectivityState, PositionCount },
  isExpanded,
  isMarked,
  isFocused,
  currentPositionId,
  setExpanded,
  onSelectNeighbour,
  onGainFocus,
}: AssetNavigationItemProps) {
  const { t } = useTranslation();
  const row = useRef<HTMLDivElement>(null);
  const positions = useSortedPositions({ Id });
  // While a position is on screen, its own row carries the highlight. Until the positions are
  // there, the list has length 0 and the asset's row stands in for it.
  const isSelected = isFocused || (isMarked && positions.length === 0);
  // An empty text falls back too, which ?? would let through.
  const stateText = assetStateText(t, State, ConnectivityState) || t('asset.no_sensor');

  useEffect(() => {
    if (isFocused && row.current) onGainFocus(row.current);
  }, [isFocused, onGainFocus]);

  // Takes the wanted state instead of toggling, so ArrowLeft on a folded row neither sets state
  // nor opens a page.
  function unfold(isWanted: boolean) {
    if (isWanted === isExpanded) return;
    setExpanded(Id, isWanted);
    // The page would be that of a row which is out of sight.
    if (!isWanted && currentPositionId) openAsset(Id);
  }

  const arrowKeys: Partial<Record<string, () => void>> = {
    ArrowUp: () => onSelectNeighbour(Id, -1),
    ArrowDown: () => onSelectNeighbour(Id, 1),
    ArrowLeft: () => unfold(false),
    ArrowRight: () => unfold(true),
  };
  // Keys pressed on the caret bubble up to here. The arrows work from there as well, but Enter
  // must come from the row itself, or it would open the asset besides folding it.
  function onKeyDown(event: KeyboardEvent) {
    // With Alt the arrows are the browser's Back and Forward.
    const onArrow = event.altKey ? undefined : arrowKeys[event.key];
    if (onArrow) {
      // Otherwise the arrows would also scroll the list.
      event.preventDefault();
      onArrow();
    } else if (event.key === 'Enter' && event.target === event.currentTarget) openAsset(Id);
  }

  return (
    <>
      {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useAriaPropsSupportedByRole: it has a role either way */}
      <div
        ref={row}
        role={isSelected ? 'group' : 'link'}
        tabIndex={0}
        className={clsx(styles.row, styles.asset, isSelected && styles.selected)}
        aria-label={`${t('asset.name')} ${DisplayName} ${stateText}`}
        aria-current={isSelected ? 'page' : undefined}
        data-cy={`asset-item-${Id}`}
        onClick={() => openAsset(Id)}
        onKeyDown={onKeyDown}
      >
        {Boolean(PositionCount) && (
          <UnstyledBlockButton
            className={styles.caret}
            aria-label={t(isExpanded ? 'common.collapse' : 'common.expand')}
            aria-expanded={isExpanded}
            data-cy="show-positions-button"
            onClick={(event) => {
              // The caret lies within the row, whose own click handler would open the asset.
              event.stopPropagation();
              unfold(!isExpanded);
            }}
          >
            <Icon name={isExpanded ? 'caret-down-filled' : 'caret-right-filled'} />
          </UnstyledBlockButton>
        )}
        <span className={styles.name} title={DisplayName}>
          {DisplayName}
        </span>
        <AssetStateIcon assetState={State} connectivityState={ConnectivityState} />
      </div>
      {/* The page beside the tree keeps those of its own asset fresh. */}
      {isExpanded && !isMarked && <FreshPositions assetId={Id} onFailure={() => setExpanded(Id, false)} />}
      {isExpanded &&
        positions.map((position) => (
          <PositionRow key={position.Id} position={position} isCurrent={position.Id === currentPositionId} />
        ))}
    </>
  );
});

/** Apart from the row: each one that is scrolled by would render twice, and keep a timer, for nothing. */
function FreshPositions({ assetId, onFailure }: { assetId: string; onFailure: () => void }) {
  // A failure folds the asset, which unmounts this component. Unfolding mounts it again, and so
  // the reading starts anew.
  useFreshPositions(assetId, { onFailure });
  return null;
}

function PositionRow({ position, isCurrent }: { position: PositionRecord; isCurrent: boolean }) {
  const { t } = useTranslation();
  const { Id, DisplayName, State, ConnectivityState } = position;
  const row = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    // With 'nearest' a row that is already in full view doesn't move. The focus is left where it
    // is.
    if (isCurrent) row.current?.scrollIntoView({ block: 'nearest' });
  }, [isCurrent]);

  return (
    <UnstyledButton
      ref={row}
      role={isCurrent ? undefined : 'link'}
      className={clsx(styles.row, styles.position, isCurrent && styles.selected)}
      aria-selected={isCurrent || undefined}
      aria-current={isCurrent ? 'page' : undefined}
      data-cy={`position-item-${Id}`}
      onClick={() => openPosition(Id)}
    >
      <span className={styles.unseen}>{t('position.name')} </span>
      <span className={styles.name} title={DisplayName}>
        {DisplayName}
      </span>
      <AssetStateBadge assetState={State} connectivityState={ConnectivityState} />
    </UnstyledButton>
  );
}
