import type { BrandConfig } from './brand-config';

/** Gateways come with the maker's prefix in their names; users know them by the partner's. */
export function brandGatewayName(
  name: string,
  { gatewayNamePrefixText }: Pick<BrandConfig, 'gatewayNamePrefixText'>,
): string {
  return name.replace('QuesselGateway-', gatewayNamePrefixText);
}
