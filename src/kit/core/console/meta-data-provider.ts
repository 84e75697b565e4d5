import { DataParser } from './data-parser';
import type { ConsoleSessionData } from './session-data';
import { consoleNames } from './settings';

/** What the console tells its libraries about the session and the content network. */
export class MetaDataProvider {
  private static instance?: MetaDataProvider;

  readonly getSessionQRID = this.getterOf('sessionQRID');
  readonly getAccountId = this.getterOf('accountId');
  readonly getIdentityToken = this.getterOf('identityToken');
  readonly getSessionId = this.getterOf('sessionId');
  readonly getInfrastructureRegion = this.getterOf('infrastructureRegion');
  readonly getVpc = this.getterOf('vpc');
  readonly getAccountAlias = this.getterOf('accountAlias');
  readonly getDisplayName = this.getterOf('displayName');
  readonly getSessionDifferentiator = this.getterOf('sessionDifferentiator');

  /** The page's only instance. Throws while the page lacks its session's data. */
  static getInstance(): MetaDataProvider {
    MetaDataProvider.instance ??= new MetaDataProvider(DataParser.getInstance());
    return MetaDataProvider.instance;
  }

  constructor(private readonly dataParser: DataParser) {}

  /** Where a path of the content network is. An address of its own stays as it is. */
  getCdnUrl(path: string): string {
    return /^(https?|wss?):\/\//.test(path) ? path : this.dataParser.getMetaTagContent().cdn + path;
  }

  getCustomContext(key: string): string | undefined {
    return this.dataParser.getMetaTagContent().custom[key];
  }

  getAssetUrl(key: string, fileName: string): string {
    return `${this.getCdnUrl(this.getCustomContext(key) ?? '')}/${fileName}`;
  }

  getConsoleTelemetryToken(): string {
    return this.dataParser.getTelemetryMetaTagContent().telemetryToken;
  }

  /** By the session's data alone: the library's own tag and the cookie have no say here. */
  async isMultiSessionEnabled(): Promise<boolean> {
    return Boolean(await this.dataParser.getSessionDataValue(consoleNames.multiSessionFlag));
  }

  private getterOf<Key extends keyof ConsoleSessionData>(key: Key) {
    return () => this.dataParser.getSessionDataValue(key);
  }
}
