/*
 * Lists the asset classes for a phone, one row per class with its name and two thresholds. A tap
 * doesn't open the details directly: it pushes a hash that names an action and a row. The row's
 * hidden menu carries the same two values and holds the details dialog for that action.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { listCount } from '#src/service/hooks/list-count';
import type { ListLoader } from '#src/service/hooks/use-list-loader';
import { pushActionMenuHash } from '#src/widgets/buttons/action-menu-hash';
import { ActionsMenu, actionModalDefinition } from '#src/widgets/buttons/actions-menu';
import { Spinner } from '#src/widgets/kit-facade';
import { MobileListItem } from '#src/widgets/mobile-lists/mobile-list-item';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { viewAssetClass } from './asset-class-action';
import { AssetClassDetailsModalMobile } from './asset-class-details';
import { type AnyAssetClass, assetClassDisplayName } from './asset-class-rules';
import styles from './asset-classes.module.css';
import { useThresholdTexts } from './use-threshold-texts';

interface AssetClassListProps {
  assetClasses: AnyAssetClass[];
  /**
   * Shown in place of the rows when there are none and nothing is loading.
   */
  empty: ReactNode;
  /**
   * Matters only while there are no classes: rows that are already there stay visible during a
   * further load.
   */
  loading: boolean;
  listLoader: ListLoader;
  closeModal?: () => void;
}

/** On a phone the classes can be looked at, but not changed. */
export function AssetClassList({
  assetClasses,
  empty,
  loading,
  listLoader,
  closeModal,
}: AssetClassListProps) {
  const { t } = useTranslation();
  // With no rows the panel's title carries no count, so a list that is still loading doesn't claim
  // to be empty.
  const count = assetClasses.length;
  return (
    <ContentPanel
      title={t('asset_class.name_plural')}
      countString={count > 0 ? listCount(count, listLoader) : undefined}
      noContentGutter
    >
      <div className={styles.rows}>
        {assetClasses.map((assetClass) => (
          <AssetClassListItem key={assetClass.AssetClassId} assetClass={assetClass} closeModal={closeModal} />
        ))}
        {count === 0 && <div className={styles.nothing}>{loading ? <Spinner /> : empty}</div>}
      </div>
    </ContentPanel>
  );
}

/**
 * A component of its own because the threshold hook can't be called inside the list's map, where
 * the number of calls would change with the number of classes.
 */
function AssetClassListItem({
  assetClass,
  closeModal,
}: {
  assetClass: AnyAssetClass;
  closeModal?: () => void;
}) {
  const { minWarning, minAlarm } = useThresholdTexts()(assetClass);
  const name = assetClassDisplayName(assetClass);
  // The click and the menu below must use the same id, and it has to differ between rows, since
  // the action's value is the same for all of them.
  const id = assetClass.AssetClassId ?? '';
  // The props hold what the dialog takes except onDismiss.
  const details = actionModalDefinition({
    ActionModal: AssetClassDetailsModalMobile,
    props: { assetClass, closeModal },
  });
  return (
    <>
      <MobileListItem
        main={<span data-cy={`asset-class-item-${name}`}>{name}</span>}
        subs={[
          <span key="warning" data-cy={`warning-${name}`}>
            {minWarning}
          </span>,
          <span key="alarm" data-cy={`alarm-${name}`}>
            {minAlarm}
          </span>,
        ]}
        onClick={() => pushActionMenuHash({ optionValue: viewAssetClass, actionsButtonId: id })}
      />
      <ActionsMenu
        id={id}
        variant="hidden"
        options={[{ value: viewAssetClass, label: name }]}
        actionModals={{ [viewAssetClass]: details }}
      />
    </>
  );
}
