/** What the hosting console calls its things. Its simulator shares these names. */
export const consoleNames = {
  /** The flag in the console's tags that tells whether a browser may hold several sessions at once. */
  multiSessionFlag: 'isMultiSession',
  /** "true" in this cookie stands for the flag where the tags lack it. */
  multiSessionCookie: 'kelvra-multi-session',
  /** Both the name and the id of the tag with the console's region. */
  regionTag: 'kelvrac-region',
  /** The function of the console's global that makes an object trigger events. */
  eventWrapper: 'withEvents',
  /** The names under which a published widget is handed the React that draws the page. */
  runtime: { components: 'React', renderer: 'ReactDOM' },
} as const;

interface ConsolePartition {
  rootDomain: string;
  defaultRegion: string;
  /** Follows the region in the names of hosts that each region has of its own. */
  regionlessSubDomain: string;
  /** Stands in the names of the hosts that serve all regions of the partition. */
  globalSubDomain?: string;
}

/** The consoles that know nothing of each other. The first is for all regions that aren't listed below. */
export const consolePartitions = {
  commercial: partition('kelvra-console.example', 'north-1', 'global'),
  government: partition('kelvra-government.example', 'government-1'),
  health: partition('kelvra-health.example', 'health-1'),
  finance: partition('kelvra-finance.example', 'finance-1'),
  research: partition('kelvra-research.example', 'research-1'),
  island: partition('kelvra-island.example', 'island-1'),
  polar: partition('kelvra-polar.example', 'polar-1'),
};

export const defaultPartition = consolePartitions.commercial;

/** Counts where neither the session nor the page tells the region. */
export const defaultRegion = defaultPartition.defaultRegion;

/** A `Map`, as the region may come from the page's address, and every plain record knows a "constructor". */
export const regionPartitions = new Map<string, ConsolePartition>([
  ['government-1', consolePartitions.government],
  ['government-2', consolePartitions.government],
  ['health-1', consolePartitions.health],
  ['health-2', consolePartitions.health],
  ['finance-1', consolePartitions.finance],
  ['finance-2', consolePartitions.finance],
  ['research-1', consolePartitions.research],
  ['research-2', consolePartitions.research],
  ['island-1', consolePartitions.island],
  ['island-2', consolePartitions.island],
  ['polar-1', consolePartitions.polar],
]);

/** Identifiers, not secrets: the broker tells tenants apart by them. */
export const tenantSettings = {
  /** The widget loader's own token. */
  loaderToken: 'v1/7a63f59a27a5c73da783ae40f817e7ea7755423a8b9d666fdf1f57ff03d75a4b',
  // The tokens of other tenants are derived from their names with these two.
  derivationLabel: 'TELEMETRY_SINK_2024_03_11',
  serviceDomain: 'services.kelvra.example',
};

/** Events of the console's own services: the tracker's operation, the type, and the field of the payload. */
export const serviceEvents = {
  addEvaluationEvent: ['evaluation', 'evaluation'],
  addQueryEvent: ['query', 'query'],
  addInterfaceCallEvent: ['interface-call', 'interfaceCall'],
  addCredentialEvent: ['credential', 'credential'],
  addEditorEvent: ['editor', 'editor'],
  addLanguageServerEvent: ['language-server', 'languageServer'],
  addProxyEvent: ['proxy', 'proxy'],
  addProxyCredentialEvent: ['proxy-credential', 'proxyCredential'],
} as const;

function partition(rootDomain: string, region: string, globalSubDomain?: string): ConsolePartition {
  return { rootDomain, defaultRegion: region, regionlessSubDomain: 'console', globalSubDomain };
}
