/*
 * Chooses between the program and the sign-in screen by the state of the federation that the
 * caller passes in. A failure turns the screen's waiting state into a button that calls restart;
 * the gate itself sends no request.
 */
import { type ReactNode, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { useAppSelector } from '#src/store/store';
import { SignInScreen, type SignInScreenProps } from './sign-in-screen';
import { defaultProjectStyleId, type SsoFederation } from './use-sso-federation';

interface SignInGateProps
  extends Pick<
    SignInScreenProps,
    'showResetButton' | 'resetButtonClicked' | 'handleAuthCode' | 'projectPageClbk' | 'onSwitchProject'
  > {
  /**
   * Must be the object that the caller also starts the sign-in with: its state lives in that one
   * hook call, and a second call would have a state of its own.
   */
  federation: SsoFederation;
  /** Starts again after a failure. */
  restart: () => void;
  /** The program. */
  children: ReactNode;
}

/** Shows the program to who is signed in, and how the sign-in goes to everybody else. */
export function SignInGate({ federation, restart, children, ...offers }: SignInGateProps) {
  const { isAuthenticated, federationState, errorMessageKey } = federation;
  const { t } = useTranslation();
  const { brandConfig, setBrand } = useAppContext();
  const styleId = useAppSelector(({ projectConfig }) => projectConfig?.projectStyle?.id);
  const isRedirecting = federationState === 'Redirecting';
  // The federation can begin as 'Redirecting', before any startSSO here has set the brand. A
  // project without a style gets the default one.
  useEffect(() => {
    if (isRedirecting) setBrand(styleId ?? defaultProjectStyleId);
  }, [isRedirecting, setBrand, styleId]);

  // Stays below the hooks, which React needs to run in the same order on each render.
  if (isAuthenticated) return children;
  const hasFailed = federationState === 'Error';
  return (
    <SignInScreen
      data-cy="sign-in-screen"
      description={t(brandConfig.productDescriptionTrl)}
      signInButtonText={t('common.start')}
      loading={!hasFailed}
      showFallbackBrand={hasFailed}
      signInClbk={hasFailed ? restart : undefined}
      errorMessageKey={errorMessageKey}
      {...offers}
    />
  );
}
