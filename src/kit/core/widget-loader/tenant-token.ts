import { bytesToHex, textToBytes } from '#src/shared/bytes';
import { tenantSettings } from '../console/settings';

/** Makes the token under which the broker knows those who publish a package. */
export async function createTenantToken(packageName: string): Promise<string> {
  const telemetrySinkName = packageName.replace('@orvanta/', '').toLowerCase();
  const servicePrincipal = `prod.telemetry.${telemetrySinkName}.${tenantSettings.serviceDomain}`;
  const name = [servicePrincipal, telemetrySinkName, tenantSettings.derivationLabel].join('-');
  return `v1/${bytesToHex(new Uint8Array(await crypto.subtle.digest('SHA-256', textToBytes(name))))}`;
}
