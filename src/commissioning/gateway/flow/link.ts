import { answerInTime } from '#src/platform/answer-in-time';
import { gatewayCommissioningClient as client } from '../protocol/gateway-commissioning-client';
import type { GatewayCommissioningSession } from './commissioning-session';

type Link = NonNullable<GatewayCommissioningSession['link']>;

/** More than a link takes to end whose gateway and phone answer nothing. */
const END_LIMIT_MS = 20_000;

/** The last link that was released. It outlives the dialog, whose user may begin anew at once. */
let released: { address: string; isClosed: Promise<boolean> } | undefined;

/** Waits until no earlier try is in the way of a new link. */
export async function freePhone(): Promise<void> {
  if (!released) return;
  const { address, isClosed } = released;
  if (await answerInTime(isClosed, END_LIMIT_MS).catch(() => false)) return;
  // The phone has never said that the link is gone, and would refuse another one.
  released = undefined;
  await client.disconnectFromGateway(address);
}

/** Ends the session's link, once all is said on it. False when it could not be closed. */
export async function releaseLink(
  session: GatewayCommissioningSession,
  lastWords?: Promise<void>,
): Promise<boolean> {
  const { link } = session;
  if (!link) return true;
  session.link = undefined;
  released = { address: link.address, isClosed: close(link, lastWords) };
  return released.isClosed;
}

async function close({ address, interest }: Link, lastWords?: Promise<void>): Promise<boolean> {
  if (lastWords) await lastWords;
  // The phone reports our own disconnection like a lost link.
  interest.abort();
  return client.disconnectFromGateway(address);
}
