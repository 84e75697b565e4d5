/*
 * Tells the user that no more of a resource can be created, and links to help about the limits.
 * The resource type picks a pair of translation keys from one table: the name goes into the
 * header, the explanation into the body. There is nothing to confirm, so closing is the one thing
 * reported to the caller.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { ExternalLink } from '../buttons/external-link';
import { AppModal } from './app-modal';
import { useCloseOnBack } from './use-close-on-back';

/**
 * The keys of this table make up the type of `resourceType`, so a new kind of resource needs an
 * entry here before a caller can name it.
 */
const texts = {
  site: {
    name: 'common.resourceType.site',
    explanation: 'errors.service_quota_exceeded.create_site',
  },
  location: {
    name: 'common.resourceType.location',
    explanation: 'errors.service_quota_exceeded.create_location',
  },
  asset: {
    name: 'common.resourceType.asset',
    explanation: 'errors.service_quota_exceeded.create_asset',
  },
  position: {
    name: 'common.resourceType.position',
    explanation: 'errors.service_quota_exceeded.create_position',
  },
  gateway: {
    name: 'common.resourceType.gateway',
    explanation: 'errors.service_quota_exceeded.create_gateway',
  },
  quessel_policy: {
    name: 'common.resourceType.quessel_policy',
    explanation: 'errors.service_quota_exceeded.create_quessel_policy',
  },
};

interface ServiceQuotaModalProps {
  /** What the project can hold no more of. */
  resourceType: keyof typeof texts;
  onDismiss: () => void;
}

export function ServiceQuotaModal({ resourceType, onDismiss }: ServiceQuotaModalProps) {
  const { t } = useTranslation();
  // With `true` the address is not consulted: if a dialog named in the fragment is open beneath,
  // Back closes this one first.
  useCloseOnBack(onDismiss, true);
  const { limitsTrl } = useAppContext().brandConfig.helpLinks;
  return (
    <AppModal
      data-cy="service-quota-modal"
      header={t('errors.service_quota_exceeded.modal_header', {
        name: t(texts[resourceType].name),
      })}
      noFooter
      onDismiss={onDismiss}
    >
      <span data-cy="content">{t(texts[resourceType].explanation)} </span>
      <ExternalLink href={t(limitsTrl)} />
    </AppModal>
  );
}
