/*
 * Collects static addresses in a dialog built from one table, `fields`, which gives each input its
 * key in the config, its pattern and its texts. Typing changes `config`, leaving a field updates
 * its entry in `errors`, and the button or Enter judges the whole form before the config goes to
 * `onConfirm`. The dialog doesn't take itself off the screen: its caller does that, and also
 * passes in the progress and the error of the attempt to connect.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { isEnter } from '#src/shared/is-enter';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveInput } from '#src/widgets/fields/responsive-input';
import { SpaceBetween } from '#src/widgets/kit-facade';
import { automaticEthernetConfig, type EthernetConfig } from '../protocol/gateway-protocol';
import { ConnectionFailedAlert } from './connection-failed-alert';
import { IPV4_ADDRESS_PATTERN, NETMASK_PATTERN } from './ipv4-patterns';

/**
 * Spread into four of the five fields. In `alternateDNS` the `required: false` has to come after
 * the spread, or the `true` from here would win.
 */
const address = {
  pattern: IPV4_ADDRESS_PATTERN,
  error: 'gateway.commissioning.ip_config.error.invalid_ip',
  placeholder: '0.0.0.0',
  required: true,
};
const mask = {
  pattern: NETMASK_PATTERN,
  error: 'gateway.commissioning.ip_config.error.invalid_mask',
  placeholder: '255.255.0.0',
  required: true,
};

/**
 * The order here is the order on the screen. `as const` keeps the names as literal types, so the
 * compiler checks `config[field.name]` against the keys of the config.
 */
const fields = [
  {
    ...address,
    name: 'ipAddress',
    label: 'gateway.commissioning.ip_config.ip_address',
    dataCy: 'configure-address',
  },
  { ...mask, name: 'mask', label: 'gateway.commissioning.ip_config.subnet_mask', dataCy: 'configure-mask' },
  { ...address, name: 'router', label: 'gateway.commissioning.ip_config.router', dataCy: 'configure-router' },
  {
    ...address,
    name: 'preferredDNS',
    label: 'gateway.commissioning.ip_config.preferred_dns',
    dataCy: 'configure-preferred-dns',
  },
  {
    ...address,
    name: 'alternateDNS',
    label: 'gateway.commissioning.ip_config.alternate_dns',
    dataCy: 'configure-alternate-dns',
    required: false,
  },
] as const;

type Field = (typeof fields)[number];

interface StaticIpConfigModalProps {
  errorCode?: 'connection_failed';
  confirmLoading: boolean;
  onConfirm: (config: EthernetConfig) => void;
  onDismiss: () => void;
  onDismissError: () => void;
}

/** Takes a gateway's fixed addresses. It checks the form of each, not whether they go together. */
export function StaticIpConfigModal({
  errorCode,
  confirmLoading,
  onConfirm,
  onDismiss,
  onDismissError,
}: StaticIpConfigModalProps) {
  const { t } = useTranslation();
  useCloseOnBack(onDismiss, true);
  // The spread makes a copy, so typing leaves the shared constant alone. No field is named
  // `isStaticIp`, so the flag stays true up to `onConfirm`.
  const [config, setConfig] = useState({ ...automaticEthernetConfig, isStaticIp: true });
  // A text is judged when its field is left: half an address is no mistake yet.
  const [errors, setErrors] = useState<Partial<Record<Field['name'], string>>>({});

  function judge(field: Field): boolean {
    const error = findError(field, config[field.name]);
    // The updater form matters: `connect` judges all fields in one go, and spreading `errors` from
    // the render instead would keep just the last result. Storing undefined clears an earlier
    // error.
    setErrors((before) => ({ ...before, [field.name]: error }));
    return !error;
  }

  function connect() {
    // `map` runs to the end before `every` looks at the results, so all faulty fields show their
    // errors at once. Calling `every(judge)` would stop at the first.
    if (fields.map(judge).every(Boolean)) onConfirm(config);
  }

  return (
    <AppModal
      data-cy="manual-network-configuration"
      header={t('gateway.commissioning.ip_config.modal_header')}
      cancelText={t('common.cancel')}
      confirmText={t('gateway.commissioning.connect')}
      confirmLoading={confirmLoading}
      onConfirm={connect}
      onDismiss={() => onDismiss()}
    >
      <SpaceBetween size="s">
        {errorCode && (
          <ConnectionFailedAlert
            network="internet"
            data-cy="ethernet-manual-failed-to-connect"
            onDismiss={onDismissError}
          />
        )}
        {fields.map((field) => (
          <IpAddressField
            key={field.name}
            field={field}
            value={config[field.name]}
            error={errors[field.name]}
            onChange={(text) => setConfig({ ...config, [field.name]: text })}
            onBlur={() => judge(field)}
            onEnter={connect}
          />
        ))}
      </SpaceBetween>
    </AppModal>
  );
}

function findError({ pattern, error, required }: Field, text: string): string | undefined {
  // An empty text never reaches the pattern. Example: '' is an error for `router` but fine for
  // `alternateDNS`, while '192.168.1' fails in either, as it has three parts and the pattern wants
  // four.
  if (text === '') return required ? 'gateway.commissioning.ip_config.error.empty_field' : undefined;
  return pattern.test(text) ? undefined : error;
}

interface IpAddressFieldProps {
  field: Field;
  value: string;
  error?: string;
  onChange: (text: string) => void;
  onBlur: () => void;
  onEnter: () => void;
}

/**
 * Holds no state: the text and the error come from the dialog. `error` is a translation key,
 * turned into text here.
 */
function IpAddressField({ field, value, error, onChange, onBlur, onEnter }: IpAddressFieldProps) {
  const { t } = useTranslation();
  return (
    <ResponsiveFormField
      label={
        <>
          {t(field.label)}
          {!field.required && <i>{t('gateway.commissioning.ip_config.optional')}</i>}
        </>
      }
      errorText={error && t(error)}
    >
      <ResponsiveInput
        value={value}
        placeholder={field.placeholder}
        data-cy={field.dataCy}
        autoComplete={false}
        disableBrowserAutocorrect
        onChange={({ detail }) => onChange(detail.value)}
        onBlur={onBlur}
        onKeyDown={({ detail }) => isEnter(detail) && onEnter()}
      />
    </ResponsiveFormField>
  );
}
