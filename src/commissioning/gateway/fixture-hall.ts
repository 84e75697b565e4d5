import { onTestFinished, vi } from 'vitest';
import type { Gateway } from '#src/model/wire-records';
import type { PhoneShell } from '#src/platform/phone-shell';
import { installEciesPlugin } from '#src/platform/plugins/ecies-plugin/ecies-plugin';
import { createBluetooth } from '../../../simulators/phone/page/bluetooth/adapter';
import { encrypt, verifySignature } from '../../../simulators/phone/page/ecies';
import { createNativeCalls } from '../../../simulators/phone/page/native-services';

/** What becomes of one request: "reply lost" is carried out all the same. */
export type ServiceFault = 'unreachable' | 'reply lost' | 'refused' | keyof typeof delays;

/** "too slow": the phone has given up by the time the service gets to it. */
const delays = { slow: 8000, 'too slow': 14_000 };

export type FixtureHall = ReturnType<typeof startFixtureHall>;

/** Makes a test run on a phone among the simulated gateways, with a service that keeps nothing but their records. */
export function startFixtureHall(platformId: 'android' | 'ios' = 'android') {
  const service = createService();
  const askToEnable = vi.fn(async () => false);
  const openSettings = vi.fn();
  const bluetooth = createBluetooth({
    isAndroid: platformId === 'android',
    signIn: service.signIn,
    askToEnable,
    openSettings,
  });
  const exec = createNativeCalls({
    EciesPlugin: {
      encrypt: (args) => encrypt(...(args as [ArrayBuffer, ArrayBuffer])),
      verifySignature: (args) => verifySignature(...(args as [ArrayBuffer, ArrayBuffer, ArrayBuffer])),
    },
  });
  const shell: PhoneShell = { platformId, exec, bluetooth: bluetooth.facility };
  vi.stubGlobal('phoneShell', shell);
  vi.stubGlobal('fetch', service.fetch);
  installEciesPlugin(shell);
  onTestFinished(() => void Reflect.deleteProperty(globalThis, 'phoneShell'));
  return { ...bluetooth, ...bluetooth.controls, service, askToEnable };
}

function createService() {
  const records = new Map<string, Gateway & { Certificate?: string }>();
  const calls: { operation: string; body: string; fault?: ServiceFault }[] = [];
  const underWay = new Set<() => void>();
  /** A telling piece of each secret that was handed out. */
  const issued: string[] = [];
  const refusal = (kind: string) =>
    Response.json({}, { status: 400, headers: { 'x-orvanta-errortype': kind } });

  function answer(operation: string, { PhysicalId = '', SitePath }: Gateway, now: number): Response {
    const record = records.get(PhysicalId);
    if (operation === 'CreateGateway') {
      if (record) return refusal('ResourceInUseException');
      const serial = crypto.randomUUID();
      const DeviceGroupId = 'ab'.repeat(16);
      issued.push(serial, DeviceGroupId);
      const Certificate = `-----BEGIN CERTIFICATE-----\n${serial.repeat(12)}\n-----END CERTIFICATE-----`;
      records.set(PhysicalId, {
        PhysicalId,
        SitePath,
        Certificate,
        Created: now,
        DeviceStatus: 'UNKNOWN',
      });
      return Response.json({
        Certificate,
        Endpoint: 'host',
        ThingName: PhysicalId,
        DeviceGroupId,
      });
    }
    if (operation === 'GetGateway' || operation === 'DeleteGateway') {
      if (operation === 'DeleteGateway') records.delete(PhysicalId);
      return record ? Response.json({ Gateway: record }) : refusal('ResourceNotFoundException');
    }
    return Response.json({
      GatewayList: [...records.values()],
      NetworkInterfaces: [{ MacAddress: '0A:01' }],
    });
  }

  async function handle(request: Request): Promise<Response> {
    const operation = request.url.split('/').at(-1) ?? '';
    const body = await request.text();
    const fault = service.faultOf(operation);
    calls.push({ operation, body, fault });
    const delay = fault === 'slow' || fault === 'too slow' ? delays[fault] : 100;
    const carriedOutAt = Date.now() + delay;
    await new Promise<void>((resolve) => {
      underWay.add(resolve);
      setTimeout(resolve, delay);
    });
    if (fault === 'refused') return new Response('', { status: 503 });
    const reply =
      fault === 'unreachable' ? undefined : answer(operation, JSON.parse(body || '{}'), carriedOutAt);
    if (!reply || fault === 'reply lost') throw new TypeError('Failed to fetch');
    return reply;
  }

  const service = {
    records,
    calls,
    issued,
    /** Carries out all that it has been asked, as it does while the phone sleeps. */
    catchUp() {
      for (const carryOut of underWay) carryOut();
    },
    faultOf: (_operation: string): ServiceFault | undefined => undefined,

    async signIn(endpoint: string, { ThingName, Certificate }: { ThingName: string; Certificate: string }) {
      const record = records.get(ThingName);
      if (endpoint !== 'host' || record?.Certificate !== Certificate) return false;
      record.DeviceStatus = 'CONNECTED';
      return true;
    },

    fetch(request: Request, { signal }: RequestInit = {}): Promise<Response> {
      // Whoever hangs up learns no more, but the service goes on.
      const hangUp = new Promise<never>((_, reject) => {
        signal?.addEventListener('abort', () => reject(signal.reason));
      });
      return Promise.race([hangUp, handle(request)]);
    },
  };
  return service;
}
