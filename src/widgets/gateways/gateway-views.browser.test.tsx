/*
 * Checks the gateway views by the text they put on the page. The first test renders badge, type
 * and network line side by side from one record, so that a single string shows how they go
 * together. The others open the hint of an offline gateway, compare address rows and alerts, and
 * take the copy button through a success and a refusal. The fixture program is the wrapper
 * throughout, as the views need its context.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import type { GatewayRecord } from '#src/model/records';
import { GatewayDeviceInfo } from './gateway-device-info';
import { GatewayNetworkStatus } from './gateway-network-status';
import { GatewayStatusBadge } from './gateway-status-badge';
import { GatewayType } from './gateway-type';

const options = { wrapper: FixtureProgram };
/**
 * Strings, as in the record: 1536 is 1.5 times 1024 and reads 1.5 KB, and "0" must read 0 B, not a
 * dash.
 */
const traffic = { trafficOut: '1536', trafficIn: '0' };

// The bars part badge, type and network line. With 127 the type is Ethernet and the signal is left
// out. With "none" the type is WiFi, the two dashes are the traffic, and the signal has neither
// icon nor word. UPDATING isn't in the badge's table and reads Unknown, yet the type is still
// WiFi, because it goes by the signal alone.
test.each<[string, GatewayRecord['Properties'], string]>([
  ['CONNECTED', { ...traffic, wiFiRSSI: '-70', ipAddress: '10.0.0.5' }, 'Online|WiFi|1.5 KB0 B10.0.0.5Fair'],
  ['CONNECTED', { ...traffic, wiFiRSSI: '127' }, 'Online|Ethernet|1.5 KB0 B'],
  ['CONNECTED', { wiFiRSSI: 'none' }, 'Online|WiFi|--'],
  ['CONNECTED', undefined, 'Online|Connecting|'],
  ['DISCONNECTED', traffic, 'Offline|Unknown|No internet connection'],
  ['UPDATING', { wiFiRSSI: '-50' }, 'Unknown|WiFi|No internet connection'],
  ['constructor', traffic, 'Unknown|Unknown|No internet connection'],
])('a gateway that is %s with %j', async (DeviceStatus, Properties, shown) => {
  // The cast lets any string pass as a status.
  const gateway = { PhysicalId: 'QG1', LocationId: '//r', DeviceStatus, Properties } as GatewayRecord;
  const { container } = await render(
    <>
      <GatewayStatusBadge device={gateway} />|<GatewayType gateway={gateway} />|
      <GatewayNetworkStatus gateway={gateway} />
    </>,
    options,
  );
  expect(container.textContent).toBe(shown);
});

// Months count from 0 in Date.UTC, so 5 is June. Midnight UTC on the 15th is still the 14th in
// zones to the west, hence the open last digit of the day. Without a time the general text follows
// the title directly.
test.each([
  [Date.UTC(2024, 5, 15), /Last connected at Jun 1\d, 2024.*\. This gateway is not connected/],
  [undefined, /not connectedThis gateway is not connected/],
])('the hint of a gateway that is offline since %s', async (DeviceStatusUpdatedIoT, hint) => {
  await render(
    <GatewayStatusBadge device={{ DeviceStatus: 'DISCONNECTED', DeviceStatusUpdatedIoT }} />,
    options,
  );
  await page.getByRole('button', { name: 'Offline' }).click();
  await expect.element(page.getByRole('dialog')).toHaveTextContent(hint);
  await expect.element(page.getByRole('link', { name: 'Troubleshooting device issues' })).toBeVisible();
});

const wifi = { Type: 'WIFI', MacAddress: '0A:01' } as const;
const ethernet = { Type: 'ETHERNET', MacAddress: '0A:02' } as const;

// The dash stands for the missing address. The end of the pattern matters in the last two rows: on
// a scan the error comes last, while on commissioning nothing may follow the dash.
test.each([
  [[ethernet], undefined, 'scan_gateway', /QG1MAC address0A:02A MAC address can help/],
  [[wifi, ethernet], undefined, 'scan_gateway', /WiFi MAC address0A:01Ethernet MAC address0A:02/],
  [[], 'Not found', 'scan_gateway', /QG1MAC address-Not found$/],
  [[], 'Not found', 'commission_gateway', /QG1MAC address-$/],
] as const)('the addresses %j with the error %s in %s', async (interfaces, errorMessage, type, shown) => {
  const { container } = await render(
    <GatewayDeviceInfo
      physicalId="QG1"
      networkInterfaces={[...interfaces]}
      errorMessage={errorMessage}
      type={type}
    />,
    options,
  );
  expect(container.textContent).toMatch(shown);
});

test('an address is said to be copied only when the clipboard took it', async () => {
  // The first write succeeds and the later ones are refused, so each of the two buttons meets one
  // outcome.
  const write = vi
    .spyOn(navigator.clipboard, 'writeText')
    .mockResolvedValueOnce()
    .mockRejectedValue('refused');
  await render(<GatewayDeviceInfo networkInterfaces={[wifi, ethernet]} type="scan_gateway" />, options);
  // The address is part of the button's name, which tells the two copy buttons apart.
  await page.getByRole('button', { name: '0A:01' }).click();
  await expect.element(page.getByText('MAC address copied')).toBeVisible();
  expect(write).toHaveBeenCalledWith('0A:01');
  await page.getByRole('button', { name: '0A:02' }).click();
  await expect.element(page.getByText("couldn't be copied")).toBeVisible();
});
