/*
 * Shows a tab's title and, if there are any alerts, their number in a badge coloured by the
 * position's state.
 */
import type { AssetState } from '#src/model/asset-state';
import { assetStateBadgeStyles, offlineBadgeStyle } from '#src/widgets/asset-state/state-colors';
import styles from './tabs.module.css';

interface TabTitleWithAlertCountProps {
  title: string;
  alerts: number;
  positionState?: AssetState;
}

export function TabTitleWithAlertCount({ title, alerts, positionState }: TabTitleWithAlertCountProps) {
  // A position without a state gets the offline colours.
  const colors = positionState ? assetStateBadgeStyles[positionState] : offlineBadgeStyle;
  return (
    <>
      {title}
      {alerts > 0 && (
        <span className={styles.count} style={colors} data-cy="alert-count">
          {alerts}
        </span>
      )}
    </>
  );
}
