/*
 * Brings the gateway onto WiFi or Ethernet, one state at a time. Each step works on the shared
 * session, reaches the gateway through the address of its link, and answers with the state to
 * enter next. A connect step writes the settings, and the poll step after it asks for the status
 * until there is an address or a connection, which leads to `COMMISSION`. A reported disconnection
 * leads back to the connect step while retries are left, and then to a state where the user can
 * choose again. A thrown `CommissioningError` ends the session instead, so it is kept for failures
 * that a new choice can't mend.
 */
import { textToBytes } from '#src/shared/bytes';
import { gatewayCommissioningClient as client } from '../protocol/gateway-commissioning-client';
import { ethernetStateCodes, type WifiNetwork, wifiStateCodes } from '../protocol/gateway-protocol';
import {
  logCommissioningType,
  logCommissioningWarning,
  logWifiConnect,
  readGatewayLogs,
} from './commissioning-log';
import type {
  ConnectivityMode,
  GatewayCommissioningSession as Session,
  GatewayCommissioningState as State,
} from './commissioning-session';
import {
  addressOf,
  CommissioningError,
  compute,
  demand,
  POLL_INTERVAL_MS,
  poll,
  type Step,
  type StepContext,
} from './step';

/**
 * Compared with `<=`: when the count starts at 0, three disconnections each lead to another try
 * and the fourth gives up.
 */
const MAX_NETWORK_RETRIES = 3;
/**
 * 10,000 ms at one poll per 1000 ms makes 10. The loop also runs when the count equals the limit,
 * so it takes 11 `CONNECTING` answers to give up.
 */
const MAX_CONNECTING_POLLS = Math.ceil(10_000 / POLL_INTERVAL_MS);

/** Puts the gateway on the plant's network. When that fails the user chooses again: the session goes on. */
export const networkSteps = {
  async READ_INTERFACES({ session, signal }) {
    // Only a failed read ends the session here. An answer of the wrong length has already become
    // the client's fallback.
    const interfaces = demand(
      await client.readNetworkConnectivityInterfaces(addressOf(session)),
      'READ_INTERFACES',
    );
    // The state may have been left during the read, and its late answer must not get into the
    // session.
    signal.throwIfAborted();
    session.networkConnectivityInterfaces = interfaces;
    if (interfaces.ethernet && interfaces.wifi) return 'CHOOSE_NETWORK_TYPE';
    // At most one of the two is on offer here. If neither is, the WiFi path is taken.
    return enableConnectivityMode(session, interfaces.ethernet ? 'ETHERNET' : 'WIFI');
  },

  async READ_NETWORKS({ session, signal, redraw }) {
    const onNetwork = (network: WifiNetwork) => {
      // Merges into what the session already holds, so the list grows while the reading goes on,
      // and entering this state again doesn't begin with an empty one.
      session.networks = mergeNetwork(session.networks, network);
      redraw();
    };
    demand(await client.readNetworks(addressOf(session), onNetwork, signal), 'READ_NETWORKS');
    return 'SELECT_NETWORK';
  },

  async CONNECT_NETWORK({ session, signal }) {
    const plugin = demand(window.eciesPlugin, 'ECIES_PLUGIN_NOT_AVAILABLE');
    logWifiConnect(session);
    const publicKey = demand(session.authenticityPubKey, 'ECIES_ENCRYPTION_ERROR', 'encryptSSID');
    const encrypt = async (text: string) => {
      const cipherText = await compute<ArrayBuffer>('ECIES_ENCRYPTION_ERROR', (onSuccess, onError) =>
        plugin.encrypt(publicKey, textToBytes(text), onSuccess, onError),
      );
      return new Uint8Array(cipherText);
    };

    const { selectedNetwork, credentials, networkConnectivityInterfaces } = session;
    // With `||` a selected network whose name is empty also gives way to the name typed by hand.
    const encryptedSSID = await encrypt(selectedNetwork?.ssid || (credentials?.manualSSID ?? ''));
    // The encrypted values stay in the credentials, so a retry sends them again without another
    // call to the plugin. Whoever changes the user name or key must drop its encrypted
    // counterpart, or the old one is sent.
    if (credentials?.networkUsername)
      credentials.encryptedNetworkUsername ??= await encrypt(credentials.networkUsername);
    if (credentials?.networkKey) credentials.encryptedNetworkKey ??= await encrypt(credentials.networkKey);
    // Encryption takes a while. After this check nothing is written to the gateway for a state
    // that has been left.
    signal.throwIfAborted();

    const isAccepted = await client.connectToWiFi(
      addressOf(session),
      encryptedSSID,
      credentials?.encryptedNetworkUsername,
      credentials?.encryptedNetworkKey,
      networkConnectivityInterfaces?.wpa2Enterprise ?? false,
    );
    demand(isAccepted, 'CONNECT_TO_WIFI');
    return 'POLL_NETWORK';
  },

  async POLL_NETWORK(context) {
    while (true) {
      // Has no limit of its own: the loop ends with a final code, an error, or the abort that
      // makes `poll` reject.
      const code = await poll(context, client.readWiFiStatus);
      if (code === undefined) throw new CommissioningError('READ_WIFI_STATUS');
      if (code === wifiStateCodes.CONNECTED) return 'COMMISSION';
      if (code === wifiStateCodes.DISCONNECTED)
        return repeatOrGiveUp(context, 'CONNECT_NETWORK', 'READ_NETWORKS');
      demand(code === wifiStateCodes.CONNECTING, 'UNEXPECTED_WIFI_STATUS', `Code ${code}`);
    }
  },

  CONNECT_ETHERNET: ({ session }) => connectEthernet(session, 'ETHERNET_DYNAMIC', 'POLL_ETHERNET'),
  POLL_ETHERNET: (context) => pollEthernetStatus(context, 'CONNECT_ETHERNET', 'SELECT_ETHERNET_CONFIG'),

  CONNECT_ETHERNET_STATIC: ({ session }) =>
    connectEthernet(session, 'ETHERNET_STATIC', 'POLL_ETHERNET_STATIC'),
  POLL_ETHERNET_STATIC: (context) =>
    pollEthernetStatus(context, 'CONNECT_ETHERNET_STATIC', 'CONFIGURE_ETHERNET'),
} satisfies Record<string, Step>;

export function enableConnectivityMode(session: Session, mode: ConnectivityMode): State {
  logCommissioningType(session, mode);
  // Set for WiFi too, because the user may have come back from the other mode.
  session.isEthernetFlow = mode === 'ETHERNET';
  return session.isEthernetFlow ? 'SELECT_ETHERNET_CONFIG' : 'READ_NETWORKS';
}

/** The access points of one network count as one, as strong as the strongest. */
function mergeNetwork(networks: WifiNetwork[], heard: WifiNetwork): WifiNetwork[] {
  // A network without a name couldn't be told from another one in the list.
  if (!heard.ssid) return networks;
  const merged = networks.some(({ ssid }) => ssid === heard.ssid)
    ? networks.map((known) =>
        known.ssid === heard.ssid ? { ...known, rssi: Math.max(known.rssi, heard.rssi) } : known,
      )
    : [...networks, heard];
  // Sorts in place, which leaves the caller's array alone since both branches above made a new
  // one.
  return merged.sort((a, b) => b.rssi - a.rssi);
}

async function connectEthernet(session: Session, type: 'ETHERNET_DYNAMIC' | 'ETHERNET_STATIC', next: State) {
  logCommissioningType(session, type);
  demand(await client.connectToEthernet(addressOf(session), session.ethernetConfig), `CONNECT_TO_${type}`);
  return next;
}

async function pollEthernetStatus(context: StepContext, repeat: State, fallBack: State): Promise<State> {
  const { session } = context;
  // Each try gets the full waiting time, whereas `networkRetries` goes on counting across tries.
  session.connectingAttempts = 0;
  while (session.connectingAttempts <= MAX_CONNECTING_POLLS) {
    const code = await poll(context, client.readEthernetStatus);
    console.info(`Read ethernet status: status=${code !== undefined}, value=${code}`);
    if (code === undefined) throw new CommissioningError('READ_ETHERNET_STATUS');
    if (code === ethernetStateCodes.GOT_IP) return 'COMMISSION';
    if (code === ethernetStateCodes.DISCONNECTED) return repeatOrGiveUp(context, repeat, fallBack);
    // `CONNECTED` is not yet the goal, which is `GOT_IP`: it neither ends the polling nor counts
    // towards the limit. Any code not known here throws.
    if (code === ethernetStateCodes.CONNECTING) session.connectingAttempts++;
    else demand(code === ethernetStateCodes.CONNECTED, 'UNEXPECTED_ETHERNET_STATUS', `Code ${code}`);
  }
  // Running out of polls uses up no retry and reads no logs; the user chooses again at once.
  return giveUp(session, fallBack);
}

async function repeatOrGiveUp(
  { session, signal }: StepContext,
  repeat: State,
  fallBack: State,
): Promise<State> {
  session.networkRetries++;
  if (session.networkRetries <= MAX_NETWORK_RETRIES) {
    console.info(
      `Retrying ${session.isEthernetFlow ? 'Ethernet' : 'WiFi'} connection: ${session.networkRetries}`,
    );
    return repeat;
  }
  // Reads the logs before the state is left, as leaving it aborts `signal`. The check afterwards
  // keeps an abandoned step from marking the session as failed.
  await readGatewayLogs(session, true, true);
  signal.throwIfAborted();
  return giveUp(session, fallBack);
}

function giveUp(session: Session, fallBack: State): State {
  session.errorCode = 'connection_failed';
  logCommissioningWarning(session, 'CONNECTION_FAILED');
  return fallBack;
}
