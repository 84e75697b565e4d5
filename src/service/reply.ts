import type { ServiceOperations } from '../model/wire-operations';
import { isRecord } from '../shared/is-record';

/** Knows what an operation's reply holds. */
export interface ReplyReader<Data> {
  /** Fails when the program can't go on with the data. */
  read(data: unknown): Data;
}

type ReplyData<Name extends keyof ServiceOperations> = ServiceOperations[Name]['reply'];
type Kind<Value> = Value extends readonly unknown[] ? 'list' : Value extends string ? 'text' : 'record';

const isOfKind = {
  list: (value: unknown) => Array.isArray(value) && value.every((entry) => entry !== null),
  text: (value: unknown) => typeof value === 'string',
  record: isRecord,
};

/**
 * Makes the reader of an operation's reply, with the kinds of the members that it must have. Any other member
 * may be missing. One clear message is better than a saved list that is silently emptied, or a page that breaks.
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
      const kinds = Object.entries(needed) as [string, keyof typeof isOfKind][];
      const missing = kinds.filter(([member, kind]) => !isRecord(data) || !isOfKind[kind](data[member]));
      if (missing.length > 0) {
        throw new TypeError(`${operation} without ${missing.map(([member]) => member).join(', ')}`);
      }
      return data as ReplyData<Name>;
    },
  };
}
