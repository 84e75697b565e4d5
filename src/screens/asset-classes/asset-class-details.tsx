/*
 * Shows one asset class in a dialog, in a desktop and a phone version. Both put the same two
 * blocks into their own frame: the class's values, in an order the dialog chooses, and the
 * positions that use the class. The second block appears only for users who may write classes, and
 * not for ISO classes.
 */
import { useTranslation } from 'react-i18next';
import { useIsMobile } from '#src/store/use-is-mobile';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { FullScreenModal } from '#src/widgets/dialogs/full-screen-modal';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { AssetClassPositionsList } from './asset-class-positions-list';
import { type AnyAssetClass, assetClassDisplayName } from './asset-class-rules';
import styles from './asset-classes.module.css';
import { useAssetClassAssociations } from './use-asset-class-associations';
import { useClassWriteRight } from './use-class-write-right';
import { useThresholdTexts } from './use-threshold-texts';

interface DetailsProps {
  assetClass: AnyAssetClass;
  onDismiss: () => void;
  /** Closes the dialog that this one was opened from. */
  closeModal?: () => void;
}

export const AssetClassDetailsModal = withSubject('assetClass', DeskDialog);
export const AssetClassDetailsModalMobile = withSubject('assetClass', PhoneDialog);

function DeskDialog({ assetClass, onDismiss }: DetailsProps) {
  const { t } = useTranslation();
  // On a phone this dialog renders nothing even when it is opened. The hook stands in the
  // condition itself, so it still runs on every render.
  if (useIsMobile()) return null;
  return (
    <AppModal
      size="large"
      header={t('asset_class.details', { assetClass: assetClassDisplayName(assetClass) })}
      noFooter
      data-cy="asset-class-details"
      onDismiss={onDismiss}
    >
      <Values assetClass={assetClass} order={['warning-threshold', 'alarm-threshold', 'description']} />
      <UsingPositions assetClass={assetClass} />
    </AppModal>
  );
}

/**
 * Unlike the desktop dialog, this one hands closeModal on to the positions list, so that the
 * dialog beneath can be closed from there too.
 */
function PhoneDialog({ assetClass, onDismiss, closeModal }: DetailsProps) {
  const { t } = useTranslation();
  return (
    <FullScreenModal
      header={t('asset_class.name')}
      cancelText={t('common.close')}
      data-cy="custom-asset-class"
      onDismiss={onDismiss}
    >
      <ContentPanel title={assetClassDisplayName(assetClass)} description={t('asset_class.details_title')}>
        <div className={styles.phone}>
          <Values assetClass={assetClass} order={['description', 'warning-threshold', 'alarm-threshold']} />
          <UsingPositions assetClass={assetClass} closeModal={closeModal} />
        </div>
      </ContentPanel>
    </FullScreenModal>
  );
}

/**
 * Each name is at once the key into `values`, the React key of its row and the row's data-cy.
 */
type ValueName = 'description' | 'warning-threshold' | 'alarm-threshold';

function Values({ assetClass, order }: { assetClass: AnyAssetClass; order: ValueName[] }) {
  const { t } = useTranslation();
  // The hook returns a function, which is then applied to the class.
  const { warning, alarm } = useThresholdTexts()(assetClass);
  // An empty description becomes "-" just like a missing one, because || passes over both.
  const values = {
    description: { label: t('common.description'), text: assetClass.AssetClassDescription || '-' },
    'warning-threshold': { label: t('asset_class.min_warning_title'), text: warning },
    'alarm-threshold': { label: t('asset_class.min_alarm_title'), text: alarm },
  };
  return (
    <dl className={styles.values}>
      {order.map((name) => (
        <div key={name}>
          <dt>{values[name].label}</dt>
          <dd data-cy={name}>{values[name].text}</dd>
        </div>
      ))}
    </dl>
  );
}

function UsingPositions({ assetClass, closeModal }: Omit<DetailsProps, 'onDismiss'>) {
  // The hook has to stay on the left of &&. The other way round, an ISO class would skip it, and
  // the order of hooks would change between renders.
  const isShown = useClassWriteRight() && !assetClass.isIso;
  // Hooks can't be called conditionally, so a hidden block calls this one as well, with undefined
  // in place of the class. displayItems merely tells whether the list is still loading: an empty
  // array is truthy and counts as loaded.
  const { displayItems, ...list } = useAssetClassAssociations(isShown ? assetClass : undefined);
  return (
    isShown && (
      <div className={styles.positions}>
        <AssetClassPositionsList {...list} loading={!displayItems} closeModal={closeModal} />
      </div>
    )
  );
}
