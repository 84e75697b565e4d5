import { recordWith } from '#src/model/record-shapes';
import type { ServiceOperations } from '#src/model/wire-operations';
import { isRecord } from '#src/shared/is-record';
import { type Shape, text } from '#src/shared/shapes';
import type { RootState } from '#src/store/root-reducer';

/** Knows what an operation's reply holds. */
export interface ReplyReader<Data> {
  /** Fails when the program can't go on with the data. */
  read(data: unknown, state: RootState): Data;
}

type ReplyData<Name extends keyof ServiceOperations> = ServiceOperations[Name]['reply'];
type Kind<Value> = Value extends readonly unknown[] ? 'list' : Value extends string ? 'text' : 'record';

const asset = recordWith('SitePath', 'AssetPath');
const site = recordWith('Path');
const anyRecord = recordWith();

/** What a record, or each entry of a list, must be, by the member's name. Under any other name it is a record. */
const shapes: Partial<Record<string, Shape>> = {
  AccessAssociationList: recordWith('SitePath', 'AccessRoleName'),
  AccessRoleList: recordWith('Name'),
  Asset: asset,
  AssetList: asset,
  FeatureFlags: text,
  GatewayList: recordWith('PhysicalId'),
  Sensor: recordWith('PhysicalId', 'SitePath', 'AssetPath'),
  Sensors: recordWith('PhysicalId'),
  Site: site,
  SiteList: site,
};

const readAs = {
  list(value: unknown, member: string) {
    if (!Array.isArray(value)) return undefined;
    // An entry that can't be used costs only itself, but a list in which none can is damaged.
    const usable = value.map(shapes[member] ?? anyRecord).filter((entry) => entry !== undefined);
    return usable.length > 0 || value.length === 0 ? usable : undefined;
  },
  text,
  record: (value: unknown, member: string) => (shapes[member] ?? anyRecord)(value),
};

/**
 * Makes the reader of an operation's reply, with the kinds of the members that it must have. Any other member
 * may be missing, and is when it can't be used. One clear message is better than a saved list that is silently
 * emptied, or a page that breaks.
 *
 * A record may leave out anything that the program knows already. `toKnown` completes it: with what was sent and,
 * below that, with what the store holds.
 */
export function replyOf<
  Name extends keyof ServiceOperations,
  const Needed extends { [Member in keyof ReplyData<Name>]?: Kind<ReplyData<Name>[Member]> },
>(
  operation: Name,
  needed: Needed,
  toKnown: (state: RootState) => { [Member in keyof ReplyData<Name>]?: unknown } = () => ({}),
): ReplyReader<Partial<ReplyData<Name>> & Pick<ReplyData<Name>, keyof ReplyData<Name> & keyof Needed>> {
  return {
    read(data, state) {
      const kinds = Object.entries(needed) as [string, keyof typeof readAs][];
      const reply = isRecord(data) ? { ...data } : {};
      for (const [member, known] of Object.entries(toKnown(state))) {
        const answered = anyRecord(reply[member]);
        if (answered) reply[member] = { ...Object(known), ...answered };
        else if (!(member in needed)) reply[member] ??= known;
      }
      const members = kinds.map(([member, kind]) => [member, readAs[kind](reply[member], member)]);
      const missing = members.filter(([, value]) => value === undefined);
      if (missing.length > 0) {
        throw new TypeError(`${operation} without ${missing.map(([member]) => member).join(', ')}`);
      }
      const others = Object.entries(reply).filter(([member]) => !(member in needed));
      return { ...Object(anyRecord(Object.fromEntries(others))), ...Object.fromEntries(members) };
    },
  };
}
