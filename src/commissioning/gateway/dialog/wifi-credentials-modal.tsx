/*
 * Asks for the name, user name and key that a Wi-Fi network calls for, and hands them to
 * `onConfirm` together. Which inputs appear depends on whether the network has a name, how it
 * authenticates and whether the gateway supports WPA2 Enterprise. While `isConnecting` is true the
 * inputs are locked and nothing can be confirmed again. Closing is up to the caller, here as in
 * the form for static addresses.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type EnterCandidate, isEnter } from '#src/shared/is-enter';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveInput } from '#src/widgets/fields/responsive-input';
import { Box, Checkbox, SpaceBetween } from '#src/widgets/kit-facade';
import type { WifiCredentials } from '../flow/commissioning-session';
import { isSecured, WifiAuthenticationMode, type WifiNetwork } from '../protocol/gateway-protocol';

interface WifiCredentialsModalProps {
  network: WifiNetwork;
  supportsWPA2Enterprise: boolean;
  isConnecting: boolean;
  onConfirm: (credentials: WifiCredentials) => void;
  onDismiss: () => void;
}

/** Asks what the gateway needs to join a network, and stays while it does. What was typed goes with the dialog. */
export function WifiCredentialsModal({
  network,
  supportsWPA2Enterprise,
  isConnecting,
  onConfirm,
  onDismiss,
}: WifiCredentialsModalProps) {
  const { t } = useTranslation();
  // All three texts are passed on, also those whose inputs aren't shown; these stay empty.
  const [credentials, setCredentials] = useState({ manualSSID: '', networkUsername: '', networkKey: '' });
  // Starts at the key, so for a network with a name the untouched form can't be confirmed.
  const [lastEdited, setLastEdited] = useState<keyof WifiCredentials>('networkKey');
  const [showsPassword, setShowsPassword] = useState(false);
  useHiddenInBackground();
  useCloseOnBack(onDismiss, true);

  // An entry without an SSID stands for a hidden network, whose name the user has to type.
  const isHidden = !network.ssid;
  const isEnterprise = network.authenticationMode === WifiAuthenticationMode.WPA2_ENTERPRISE;
  // For a hidden network the authentication isn't known beforehand, so the user name is offered
  // too, with a note. If the gateway lacks support for WPA2 Enterprise, it is not asked for at
  // all.
  const asksUsername = supportsWPA2Enterprise && (isHidden || isEnterprise);
  // A hidden network needs its name and nothing else, since it may be open or take a key alone.
  // Example: 'Shed' with an empty key can be confirmed, but a key without a name can't.
  const canConnect = !isConnecting && credentials[isHidden ? 'manualSSID' : lastEdited] !== '';

  // Gives the three inputs the same behaviour. The caller spreads it first and then adds what
  // differs, such as the type of the password input.
  const input = (name: keyof WifiCredentials) => ({
    value: credentials[name],
    disabled: isConnecting,
    autoComplete: false,
    disableBrowserAutocorrect: true,
    onChange({ detail }: { detail: { value: string } }) {
      setCredentials({ ...credentials, [name]: detail.value });
      setLastEdited(name);
    },
    onKeyDown({ detail }: { detail: EnterCandidate }) {
      // Enter goes past the dialog's button, so the condition that disables the button has to be
      // checked here again.
      if (isEnter(detail) && canConnect) onConfirm(credentials);
    },
  });

  return (
    <AppModal
      data-cy="auth-wifi-modal"
      header={t(
        isHidden
          ? 'gateway.commissioning.connect_to_hidden_network'
          : 'gateway.commissioning.connect_to_network',
        { ssid: network.ssid },
      )}
      cancelText={t('common.cancel')}
      confirmText={t(isConnecting ? 'gateway.commissioning.connecting' : 'gateway.commissioning.connect')}
      confirmLoading={isConnecting}
      confirmDisabled={!canConnect}
      onConfirm={() => onConfirm(credentials)}
      onDismiss={() => onDismiss()}
    >
      <SpaceBetween size="m">
        {isHidden && (
          <ResponsiveFormField label={t('gateway.network_ssid')}>
            <ResponsiveInput {...input('manualSSID')} autoFocus />
          </ResponsiveFormField>
        )}
        {asksUsername && (
          <Box color="text-body-secondary">
            {t(isHidden ? 'gateway.username_ent_note' : 'gateway.mschapv2_note')}
          </Box>
        )}
        {asksUsername && (
          <ResponsiveFormField label={t('gateway.network_username')}>
            <ResponsiveInput
              {...input('networkUsername')}
              data-cy="wifi-username-input"
              autoFocus={!isHidden}
            />
          </ResponsiveFormField>
        )}
        {(isHidden || isSecured(network)) && (
          <SpaceBetween size="m">
            <ResponsiveFormField label={t('gateway.network_key')}>
              <ResponsiveInput
                {...input('networkKey')}
                type={showsPassword ? 'text' : 'password'}
                data-cy="wifi-password-input"
                autoFocus={!isHidden && !asksUsername}
              />
            </ResponsiveFormField>
            <Checkbox checked={showsPassword} onChange={({ detail }) => setShowsPassword(detail.checked)}>
              {t('gateway.commissioning.show_password')}
            </Checkbox>
          </SpaceBetween>
        )}
        {isConnecting && !isSecured(network) && !credentials.networkKey && (
          <div>{t('gateway.commissioning.connecting_to_open_wifi')}</div>
        )}
      </SpaceBetween>
    </AppModal>
  );
}

/** The phone's task switcher keeps a picture of the screen, which must not show a password. */
function useHiddenInBackground() {
  useEffect(() => {
    // The optional call skips this where the plugin doesn't exist. The empty dependency list ties
    // the setting to the life of the dialog: on when it appears, off when it goes. Without the
    // cleanup, the setting would stay on for the screens that follow.
    window.hideScreenPlugin?.setHideScreenInBackground(true);
    return () => window.hideScreenPlugin?.setHideScreenInBackground(false);
  }, []);
}
