import type { ServiceRequest } from '#src/model/wire-operations';
import { signInClient } from '../clients';
import { replyOf } from '../reply';
import { buildRequest } from '../request-handle';
import { serviceTargets } from '../targets';

// The operations of the sign-in proxy. The sign-in judges their replies itself.

export function startSsoFederationRequest(body: ServiceRequest<'StartSSOFederation'>) {
  return buildRequest({
    target: serviceTargets.AUTH_PROXY_START_FEDERATION,
    body,
    reply: replyOf('StartSSOFederation', {}),
    requestClient: signInClient,
  });
}

export function finishSsoFederationRequest(body: ServiceRequest<'FinishSSOFederation'>) {
  return buildRequest({
    target: serviceTargets.AUTH_PROXY_FINISH_FEDERATION,
    body,
    reply: replyOf('FinishSSOFederation', {}),
    requestClient: signInClient,
  });
}

export function revokeSsoSessionRequest(body: ServiceRequest<'RevokeSSOSession'>) {
  return buildRequest({
    target: serviceTargets.AUTH_PROXY_REVOKE_SESSION,
    body,
    // Whoever signs in meanwhile has nothing to do with the old session's end.
    isBackground: true,
    isAlertOnError: false,
  });
}
