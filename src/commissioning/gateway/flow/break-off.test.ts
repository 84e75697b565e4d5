import { expect, test, vi } from 'vitest';
import { textToBytes } from '#src/shared/bytes';
import { spellingsOf } from '../../fixture-traces';
import type { ServiceFault } from '../fixture-hall';
import { clearUnfinishedRegistrations } from '../unfinished-registrations';
import { overCable, overWifi, type Road, type Run, secrets, startRun } from './fixture-run';

const roads = {
  'Wi-Fi': overWifi('Offices', secrets),
  'a cable': overCable(),
  'a fixed address': overCable({ ipAddress: '10.20.3.7', router: '10.20.0.1' }),
} satisfies Record<string, Road>;

const failService = (fault: ServiceFault) => (run: Run) => {
  run.service.faultOf = () => fault;
};

const mishaps: Record<string, (run: Run) => void> = {
  'a cancel': (run) => void run.machine.dismiss(),
  'walking out of range': (run) => run.setGatewaysInRange(false),
  'Bluetooth going off': (run) => run.setBluetooth(false),
  'Bluetooth going off and on': (run) => {
    run.setBluetooth(false);
    setTimeout(run.setBluetooth, 500, true);
  },
  'the phone falling asleep': (run) => {
    run.service.catchUp();
    vi.setSystemTime(Date.now() + 600_000);
    run.setGatewaysInRange(false);
    run.setGatewaysInRange(true);
  },
  'a lost frame': (run) => run.loseBluetoothFrame(),
  'a gateway that answers no more': (run) => {
    run.facility.read = () => new Promise(() => {});
  },
  'an unreachable service': failService('unreachable'),
  'a lost reply': failService('reply lost'),
  'a refusing service': failService('refused'),
  'a slow service': failService('slow'),
  'a service slower than the time-out': failService('too slow'),
  'a registration slower than the time-out': (run) => {
    run.service.faultOf = (operation) => (operation === 'CreateGateway' ? 'too slow' : undefined);
  },
};

/** Goes on as long as it leads anywhere, then closes the dialog, and checks what must hold after every session. */
async function expectNothingLeftOver(run: Run, road: Road, story: string) {
  await run.follow(road, undefined, 40_000);
  void run.machine.dismiss();
  void run.machine.dismiss();
  await run.finish();
  const wasRollBackHindered = run.service.calls.some(
    ({ operation, fault }) => /^(Get|Delete)Gateway$/.test(operation) && fault && fault !== 'slow',
  );
  // Then it is made up for when the service is back, unless the gateway has come online meanwhile.
  if (wasRollBackHindered) {
    run.service.faultOf = () => undefined;
    void clearUnfinishedRegistrations();
    await run.finish();
  }

  const hasSucceeded = run.onCommissioned.mock.calls.length > 0;
  const mayWork = hasSucceeded || wasRollBackHindered;
  const { links, bonds, isScanning } = run.getState();
  const ends = run.log().filter((line) => /^(SUCCEEDED|FAILED)/.test(line));
  expect(
    {
      strayRecords: run.statuses().filter((status) => !mayWork || status !== 'CONNECTED'),
      isLost: hasSucceeded && run.statuses().length === 0,
      // From then on it works, whatever becomes of the phone.
      hasSaidItIsDone: run.states.includes('FINALIZE'),
      sessionEnds: run.onDone.mock.calls.length,
      successes: ends.filter((line) => line === 'SUCCEEDED').length,
      messages: run
        .messages()
        .filter((message) => !wasRollBackHindered || !/failed_delete|apierror/.test(message)).length,
      held: { links, bonds, isScanning, timers: vi.getTimerCount() },
    },
    `${story}: ${run.states.join(' ')}`,
  ).toEqual({
    strayRecords: [],
    isLost: false,
    hasSaidItIsDone: hasSucceeded,
    sessionEnds: 1,
    successes: Number(hasSucceeded),
    messages: ends.length - Number(hasSucceeded),
    held: { links: 0, bonds: 0, isScanning: false, timers: 0 },
  });
  const traces = run.traces();
  const hidden = [secrets.networkKey, ...spellingsOf(textToBytes(secrets.networkKey)), ...run.service.issued];
  expect(
    hidden.filter((secret) => traces.includes(secret)),
    story,
  ).toEqual([]);
  return hasSucceeded;
}

// The runs follow a made-up clock and take a second or so: the limit is only there to end one that hangs.
const timeout = 300_000;

const cases = Object.keys(mishaps).flatMap((mishap) =>
  Object.keys(roads).map((road) => [mishap, road as keyof typeof roads] as const),
);

test.each(cases)(
  '%s at any step on the way over %s leaves a working gateway or none',
  { timeout },
  async (mishap, name) => {
    const road = roads[name];
    const undisturbed = startRun();
    undisturbed.machine.start();
    expect(await expectNothingLeftOver(undisturbed, road, 'undisturbed')).toBe(true);

    for (const state of undisturbed.states) {
      const run = startRun();
      run.machine.start();
      await run.follow(road, state);
      mishaps[mishap]?.(run);
      await expectNothingLeftOver(run, road, `in ${state}`);
    }
  },
);

test('so do several mishaps at random moments, on either phone', { timeout }, async () => {
  let seed = 20_240_615;
  const below = (limit: number) => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed % limit;
  };
  const oneOf = <Value>(table: Record<string, Value>) => {
    const all = Object.entries(table);
    return all[below(all.length)] as [string, Value];
  };

  const outcomes = new Set<string>();
  for (let number = 0; number < 300; number++) {
    const run = startRun(below(2) ? 'android' : 'ios');
    const [name, road] = oneOf(roads);
    const story = [`run ${number} over ${name}`];
    run.machine.start();
    for (let count = 1 + below(3); count > 0; count--) {
      // Counted in events, not in time: most of the time passes in polls, most events between them.
      let events = below(45);
      await run.follow(road, () => events-- === 0);
      const [mishap, happen] = oneOf(mishaps);
      story.push(`${mishap} in ${run.states.at(-1)}`);
      happen(run);
    }
    await expectNothingLeftOver(run, road, story.join(', '));
    outcomes.add(run.states.at(-1) ?? '');
  }
  expect([...outcomes]).toEqual(
    expect.arrayContaining(['DONE', 'ERROR', 'UNAVAILABLE', 'CONNECT', 'COMMISSION']),
  );
});
