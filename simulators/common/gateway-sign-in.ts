/** What a new gateway shows the service of that which the phone has written into it. */
export interface GatewaySignIn {
  ThingName: string;
  Certificate: string;
  /** Older gateways have none. */
  DeviceGroupId?: string;
  connection: 'WIFI' | 'ETHERNET';
  /** When it is a fixed one. */
  ipAddress?: string;
}

/** The host that the service names to gateways, and where its simulator answers for it. */
export const gatewayEndpoint = { host: 'devices.plant.example', path: '/simulated/gateways/sign-in' };
