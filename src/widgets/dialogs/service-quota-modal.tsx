import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { ExternalLink } from '../buttons/external-link';
import { AppModal } from './app-modal';

interface ServiceQuotaModalProps {
  /** What the project can hold no more of. */
  resourceType: 'site' | 'location' | 'asset' | 'position' | 'gateway' | 'quessel_policy';
  onDismiss: () => void;
}

export function ServiceQuotaModal({ resourceType, onDismiss }: ServiceQuotaModalProps) {
  const { t } = useTranslation();
  const { limitsTrl } = useAppContext().brandConfig.helpLinks;
  return (
    <AppModal
      data-cy="service-quota-modal"
      header={t('errors.service_quota_exceeded.modal_header', {
        name: t(`common.resourceType.${resourceType}`),
      })}
      noFooter
      onDismiss={onDismiss}
    >
      <span data-cy="content">{t(`errors.service_quota_exceeded.create_${resourceType}`)} </span>
      <ExternalLink href={t(limitsTrl)} />
    </AppModal>
  );
}
