import type { BrandConfig } from '#src/brand/brand-config';
import { brandGatewayName } from '#src/brand/brand-gateway-name';
import type { GatewayRecord } from '#src/model/records';
import { getHistory } from '#src/routing/hash-history';
import { modalDefinitions } from '#src/routing/modal-definitions';

export function gatewayName({ DisplayName, PhysicalId }: GatewayRecord): string {
  return DisplayName || PhysicalId;
}

/** The record with its names as users see them, which begin with the brand's prefix. */
export function withBrandNames(gateway: GatewayRecord, brandConfig: BrandConfig): GatewayRecord {
  const branded = (name?: string) => name && brandGatewayName(name, brandConfig);
  return { ...gateway, DisplayName: branded(gateway.DisplayName), Hostname: branded(gateway.Hostname) };
}

export function matchesGatewayName(gateway: GatewayRecord, searchText: string): boolean {
  return gatewayName(gateway).toLowerCase().includes(searchText.toLowerCase());
}

/** Opens the dialog above the list of `LocationId`, which may be a location above the gateway's own. */
export function openRenameDialog(gateway: GatewayRecord, LocationId: string | undefined) {
  const named = { ...gateway, DisplayName: gatewayName(gateway) };
  getHistory().push(modalDefinitions.editGateway.path({ LocationId, gateway: named }));
}
