/*
 * Shows a dialog that names the recalled sensor model and, where the brand has one, links to its
 * recall document. Confirming, dismissing and going back all end in the same onDismiss, so it is
 * the parent that takes the dialog away.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';

interface RecallModalProps {
  sensorType: string | undefined;
  onDismiss: () => void;
}

/** The sensor's model has been called back by its maker, so it can't be taken into use. */
export function RecallModal({ sensorType, onDismiss }: RecallModalProps) {
  const { t } = useTranslation();
  useCloseOnBack(onDismiss, true);
  const { brandNameTrl, availableSensorModels, recallDocLink } = useAppContext().brandConfig;
  // A type that the brand's map lacks is shown as it came, and a missing or empty one as the
  // translated "unknown".
  const model = (sensorType && availableSensorModels.get(sensorType)) || sensorType || t('common.unknown');
  return (
    <AppModal
      data-cy="recall-modal"
      header={t('errors.recall.create_sensor_title')}
      confirmText={t('common.done')}
      onConfirm={onDismiss}
      onDismiss={onDismiss}
    >
      {t('errors.recall.create_sensor', { Brand: t(brandNameTrl), Sensor: model })}
      {recallDocLink && (
        <>
          {' '}
          {t('errors.recall.instruction')} <ExternalLink href={recallDocLink} dataCy={recallDocLink} />
        </>
      )}
    </AppModal>
  );
}
