import { recordWith } from '#src/model/record-shapes';
import type { ServiceOperations } from '#src/model/wire-operations';
import { isRecord } from '#src/shared/is-record';
import { type Shape, text } from '#src/shared/shapes';

/** Knows what an operation's reply holds. */
export interface ReplyReader<Data> {
  /** Fails when the program can't go on with the data. */
  read(data: unknown): Data;
}

type ReplyData<Name extends keyof ServiceOperations> = ServiceOperations[Name]['reply'];
type Kind<Value> = Value extends readonly unknown[] ? 'list' : Value extends string ? 'text' : 'record';

/** What the entries of a list must be, by the list's name. Those of any other list are records. */
const entryShapes: Partial<Record<string, Shape>> = {
  AccessAssociationList: recordWith('SitePath', 'AccessRoleName'),
  AccessRoleList: recordWith('Name'),
  AssetList: recordWith('SitePath', 'AssetPath'),
  FeatureFlags: text,
  GatewayList: recordWith('PhysicalId'),
  Sensors: recordWith('PhysicalId'),
  SiteList: recordWith('Path'),
};

const anyRecord = recordWith();

const readAs = {
  list(value: unknown, member: string) {
    const entries = Array.isArray(value) ? value.map(entryShapes[member] ?? anyRecord) : undefined;
    return entries?.includes(undefined) ? undefined : entries;
  },
  text,
  record: anyRecord,
};

/**
 * Makes the reader of an operation's reply, with the kinds of the members that it must have. Any other member
 * may be missing, and is when it can't be used. One clear message is better than a saved list that is silently
 * emptied, or a page that breaks.
 */
export function replyOf<
  Name extends keyof ServiceOperations,
  const Needed extends { [Member in keyof ReplyData<Name>]?: Kind<ReplyData<Name>[Member]> },
>(
  operation: Name,
  needed: Needed,
): ReplyReader<Partial<ReplyData<Name>> & Pick<ReplyData<Name>, keyof ReplyData<Name> & keyof Needed>> {
  return {
    read(data) {
      const kinds = Object.entries(needed) as [string, keyof typeof readAs][];
      const reply = isRecord(data) ? data : {};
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
