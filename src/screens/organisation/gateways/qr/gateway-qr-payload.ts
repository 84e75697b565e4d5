/** The text of the code on a gateway's case. The first generation holds nothing but the identifier. */
export type GatewayQrPayload =
  | { generation: 1; gatewayId: string }
  | { generation: 2; type?: string; gatewayId: string; manufacturingDate?: string };

export function parseGatewayQrPayload(text: string): GatewayQrPayload {
  const [type, gatewayId, manufacturingDate] = text.split(';');
  return gatewayId === undefined
    ? { generation: 1, gatewayId: text }
    : { generation: 2, type, gatewayId, manufacturingDate };
}

/** Some gateways are labelled with their MAC address in place of their identifier. */
export function isMacAddress(text: string): boolean {
  return /^([0-9a-f]{2}[:-]){5}[0-9a-f]{2}$/i.test(text);
}
