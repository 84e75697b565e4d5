import { showPhraseAlert } from '#src/store/flash-messages';
import { bleClient } from '../../bluetooth/ble-client';
import {
  automaticEthernetConfig,
  type EthernetConfig,
  isSecured,
  type WifiNetwork,
} from '../protocol/gateway-protocol';
import { commissioningSteps } from './commission-gateway';
import { logCommissioningError, logCommissioningStage, readGatewayLogs } from './commissioning-log';
import {
  type CommissioningSetting,
  type ConnectivityMode,
  createSession,
  type GatewayCommissioningSession,
  type ScannedGateway,
  type GatewayCommissioningState as State,
  type WifiCredentials,
} from './commissioning-session';
import { findingSteps } from './find-gateways';
import { identifyingSteps } from './identify-gateway';
import { enableConnectivityMode, networkSteps } from './join-network';
import { releaseLink } from './link';
import { registerGateway, rollBackRegistration } from './registration';
import { CommissioningError, type ErrorReason, type Step } from './step';

/** The states without a step wait for the adapter or for the user. */
const steps: Partial<Record<State, Step>> = {
  ...findingSteps,
  ...identifyingSteps,
  CREATE_GATEWAY: registerGateway,
  ...networkSteps,
  ...commissioningSteps,
};

/** What the user is told where there is more to say than that it failed. */
const errorMessages: Partial<Record<ErrorReason, [phrase: string, type: 'error' | 'warning']>> = {
  CONNECT_TO_GW_SHOULD_UNPAIR_DEVICE: ['gateway.commissioning.error.should_unpair', 'error'],
  CREATE_GW_RESOURCE_IN_USE: ['gateway.commissioning.error.already_commissioned', 'warning'],
  CREATE_GW_UNKNOWN_ERROR: ['gateway.commissioning.error.network_error', 'warning'],
};

export interface CommissioningListeners {
  onCommissioned: (session: GatewayCommissioningSession) => void;
  /** Called once, however the session ended. The service may still be deleting the gateway until `rollBack` settles. */
  onDone: (rollBack: Promise<void>) => void;
}

export type CommissioningMachine = ReturnType<typeof createCommissioningMachine>;

/** Runs one step at a time, and leaves the service with a gateway that works or with none. */
export function createCommissioningMachine(setting: CommissioningSetting, listeners: CommissioningListeners) {
  let state: State = 'INIT';
  let session = createSession(setting);
  let stay = new AbortController();
  let hasEnded = false;
  let snapshot = { ...session, state: state as State };
  const subscribers = new Set<() => void>();

  function redraw() {
    snapshot = { ...session, state };
    for (const subscriber of subscribers) subscriber();
  }

  function setState(next: State) {
    if (hasEnded) return;
    const isNew = next !== state;
    if (isNew) {
      stay.abort();
      stay = new AbortController();
      state = next;
    }
    const { signal } = stay;
    redraw();
    if (!isNew || signal.aborted) return;
    if (next === 'INIT') start();
    else if (next === 'DONE') succeed();
    else void runCommissioningState(signal);
  }

  async function runCommissioningState(signal: AbortSignal) {
    try {
      const next = await steps[state]?.({ session, signal, redraw, fail });
      if (next && !signal.aborted) setState(next);
    } catch (error) {
      if (signal.aborted) return;
      if (!(error instanceof CommissioningError)) console.error(error);
      fail(error instanceof CommissioningError ? error : new CommissioningError('FSM_ERROR'));
    }
  }

  function start() {
    bleClient.initialize();
    // Hears every later switch of the adapter too, which ends whatever was under way.
    bleClient.onInitialized((isUsable) => {
      if (state === 'FINALIZE' || (isUsable && state === 'SCAN')) return;
      void cleanupCommissioning();
      session = createSession(setting);
      setState(isUsable ? 'SCAN' : 'UNAVAILABLE');
    });
  }

  function succeed() {
    logCommissioningStage(session, 'SUCCEEDED');
    listeners.onCommissioned(session);
    void dismiss();
  }

  function fail(error: CommissioningError) {
    // A gateway that has said it is done works, also if it hangs up first.
    if (hasEnded || state === 'FINALIZE') return;
    logCommissioningError(session, error);
    if (error.reason !== 'CREATE_GW_RESOURCE_IN_USE') {
      setState('ERROR');
      logCommissioningStage(session, 'FAILED');
    }
    // A refusal, of which the context tells, is no matter of the connection.
    const [phrase, type] = (!error.context && errorMessages[error.reason]) || [
      'gateway.commissioning.error.commissioning_failed',
      'error',
    ];
    const gatewayName = session.selectedGateway?.name ?? '';
    void showPhraseAlert(phrase, { gatewayName }, type);
    void dismiss();
  }

  async function dismiss() {
    if (hasEnded) return;
    if (state === 'FINALIZE') {
      // The gateway has said that it is done: whoever leaves now only doesn't wait for its logs.
      void releaseLink(session);
      return setState('DONE');
    }
    hasEnded = true;
    stay.abort();
    bleClient.onInitialized(() => {});
    const logs = readGatewayLogs(session);
    void releaseLink(session, logs);
    await logs;
    listeners.onDone(cleanupCommissioning());
  }

  async function cleanupCommissioning() {
    void releaseLink(session);
    if (state !== 'DONE') await rollBackRegistration(session);
  }

  /** A choice counts only in the states that offer it: a second tap finds the machine gone on. */
  function choice<Given extends unknown[]>(offeredIn: State[], choose: (...given: Given) => State) {
    return (...given: Given) => {
      if (hasEnded || !offeredIn.includes(state)) return;
      session.errorCode = undefined;
      setState(choose(...given));
    };
  }

  function connectEthernet(config: EthernetConfig): State {
    Object.assign(session, { ethernetConfig: config, networkRetries: 0 });
    return config.isStaticIp ? 'CONNECT_ETHERNET_STATIC' : 'CONNECT_ETHERNET';
  }

  return {
    start,
    dismiss,
    getSnapshot: () => snapshot,
    subscribe(subscriber: () => void) {
      subscribers.add(subscriber);
      return () => void subscribers.delete(subscriber);
    },

    tryAgain: choice(['UNAVAILABLE'], () => 'INIT'),
    selectGateway: choice(['SCAN', 'SCAN_IDLE'], (gateway: ScannedGateway) => {
      session.selectedGateway = gateway;
      return 'CONNECT';
    }),
    enableConnectivityMode: choice(['CHOOSE_NETWORK_TYPE'], (mode: ConnectivityMode) =>
      enableConnectivityMode(session, mode),
    ),

    selectNetwork: choice(['SELECT_NETWORK'], (network: WifiNetwork) => {
      // What was typed for another network must not be sent to this one.
      Object.assign(session, { selectedNetwork: network, credentials: undefined, networkRetries: 0 });
      return !network.ssid || isSecured(network) ? 'AUTH_NETWORK' : 'CONNECT_NETWORK';
    }),
    confirmCredentials: choice(['AUTH_NETWORK'], (credentials: WifiCredentials) => {
      session.credentials = { ...credentials };
      return 'CONNECT_NETWORK';
    }),
    cancelCredentials: choice(['AUTH_NETWORK', 'CONNECT_NETWORK', 'POLL_NETWORK'], () => 'READ_NETWORKS'),

    chooseAutomaticIp: choice(['SELECT_ETHERNET_CONFIG'], () => connectEthernet(automaticEthernetConfig)),
    chooseStaticIp: choice(['SELECT_ETHERNET_CONFIG'], () => 'CONFIGURE_ETHERNET'),
    confirmStaticIp: choice(['CONFIGURE_ETHERNET'], connectEthernet),
    cancelStaticIp: choice(
      ['CONFIGURE_ETHERNET', 'CONNECT_ETHERNET_STATIC', 'POLL_ETHERNET_STATIC'],
      () => 'SELECT_ETHERNET_CONFIG',
    ),

    resetErrorCode() {
      session.errorCode = undefined;
      redraw();
    },
  };
}
