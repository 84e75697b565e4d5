/*
 * Drives the scanning dialog in a browser against a fixture service and a simulated phone scanner.
 * The first lookup is answered at once, while the second hangs on a promise that the test ends
 * itself as a lost connection. That leaves time to look at the dialog between request and answer,
 * and again after the failure.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, signInToFixture } from '#src/context/fixture-program';
import { answerRequests, loseConnection } from '#src/service/fixture-fetch';
import { createQrScanner } from '../../../../../simulators/phone/page/qr-scanner';
import { ScanGatewayQRCodeModal } from './scan-gateway-qr-code-modal';

test('no address of a gateway is shown while another is looked up, nor after that has failed', async () => {
  signInToFixture();
  const { facility, scan } = createQrScanner({ read: () => 'allowed', request: async () => true }, () => {});
  vi.stubGlobal('phoneShell', { platformId: 'android', qrScanner: facility, dialogs: {} });
  onTestFinished(() => void Reflect.deleteProperty(globalThis, 'phoneShell'));
  let lose = () => {};
  // Handed out in order by shift, so GW1 gets the first entry and GW2 the second.
  const answers = [
    { PhysicalId: 'GW1', NetworkInterfaces: [{ MacAddress: '5C:01' }] },
    new Promise<void>((resolve) => {
      lose = resolve;
    }).then(loseConnection),
  ];
  const calls = answerRequests({ deviceInfo: () => answers.shift() });
  await render(<ScanGatewayQRCodeModal onDismiss={() => {}} />, { wrapper: FixtureProgram });
  async function read(code: string) {
    await page.getByCy('qr-scanner').click();
    await expect.element(page.getByText('Scan the QR code on your gateway')).toBeVisible();
    scan(code);
  }

  await read('GW1');
  await expect.element(page.getByText('5C:01')).toBeVisible();
  await read('GW2');
  // Waits until the second request is out; before that, the old address could rightly still be on
  // the screen.
  await expect.poll(() => calls).toHaveLength(2);
  await expect.element(page.getByText(/5C:01|GW1/)).not.toBeInTheDocument();
  lose();
  await expect.element(page.getByText("MAC address couldn't be resolved.")).toBeVisible();
  expect(page.getByText(/5C:01|GW1/).query()).toBeNull();
});
