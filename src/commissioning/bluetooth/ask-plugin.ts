import { answerInTime } from '#src/platform/answer-in-time';
import type { BluetoothAnswer, BluetoothFacility } from '#src/platform/bluetooth-facility';
import { getPhoneShell } from '#src/platform/phone-shell';

/** How long to wait, in milliseconds, by who has to do something before the plugin can answer. */
export const answerLimits = {
  phone: 5000,
  /** By Bluetooth's own rules a device that takes longer has lost its link. */
  device: 30_000,
  user: 120_000,
};

/** Asks the Bluetooth plugin for something that it answers once. A failure goes to the console and leaves no answer. */
export async function askPlugin<Answer>(
  limit: keyof typeof answerLimits,
  request: (plugin: BluetoothFacility) => Promise<Answer>,
  ...failureNote: string[]
): Promise<Answer | undefined> {
  try {
    const plugin = getPhoneShell()?.bluetooth;
    if (!plugin) throw new Error('There is no Bluetooth LE plugin');
    return await answerInTime(request(plugin), answerLimits[limit]);
  } catch (failure) {
    console.error(...failureNote, failure);
    return undefined;
  }
}

/** Whether the plugin answered with this status. An answer with another one goes to the console. */
export function hasStatus(answer: BluetoothAnswer | undefined, status: string, failureNote: string): boolean {
  if (answer && answer.status !== status) console.error(failureNote, answer);
  return answer?.status === status;
}
