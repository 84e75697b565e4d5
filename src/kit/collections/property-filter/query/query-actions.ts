/*
 * Turns edits of the filter into new queries for the owner. Nothing is stored or changed in place:
 * each action builds a new list of entries from the current query, and `commit` converts it to the
 * public form and emits it. The actions are therefore bound to the query they were made from, and
 * must be made anew once the owner has passed the next one.
 */
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import type {
  PropertyFilterQuery,
  PropertyFilterToken,
  TokenGroup,
} from '../../collection-functions/property-filter-predicate';
import {
  flattenQueryTokens,
  type InternalFilteringOption,
  type InternalQuery,
  type InternalToken,
  type InternalTokenGroup,
  isSameProperty,
  isTokenGroup,
} from './filter-model';

type QueryEntry = InternalToken | InternalTokenGroup;

interface QueryActionsOptions {
  query: InternalQuery;
  filteringOptions: readonly InternalFilteringOption[];
  onChange: ComponentEventHandler<PropertyFilterQuery> | undefined;
  enableTokenGroups: boolean;
}

/** Each action tells the owner the query that it leads to. */
export function getQueryActions({
  query,
  filteringOptions,
  onChange,
  enableTokenGroups,
}: QueryActionsOptions) {
  // These are the top-level entries; the positions that the actions take are indexes into this
  // list.
  const { operation, tokens } = query;

  // Converts entries at any depth, which also drops internal fields such as `standaloneIndex`.
  function commit(entries: readonly QueryEntry[], newOperation = operation) {
    const toEntry = (entry: QueryEntry): PropertyFilterToken | TokenGroup =>
      isTokenGroup(entry)
        ? { ...entry, tokens: entry.tokens.map(toEntry) }
        : toToken(entry, filteringOptions);
    // With groups enabled, everything goes into `tokenGroups` and `tokens` is left empty. Without
    // them, any group is dissolved into a flat list of its tokens.
    emitEvent(
      onChange,
      enableTokenGroups
        ? { operation: newOperation, tokens: [], tokenGroups: entries.map(toEntry) }
        : {
            operation: newOperation,
            tokens: flattenQueryTokens(entries).map((token) => toToken(token, filteringOptions)),
          },
    );
  }

  return {
    addToken: (token: InternalToken) => commit([...tokens, token]),
    /** Standalone tokens that the replacement has taken in leave their places, and those it has let go get one. */
    updateToken(position: number, replacement: QueryEntry, released: readonly InternalToken[]) {
      // Tokens that came from within a group have no index. They put undefined into the set, which
      // matches no position.
      const taken = new Set(flattenQueryTokens([replacement]).map(({ standaloneIndex }) => standaloneIndex));
      // The edited position is tested first, since a replacement may carry that very index and
      // would otherwise be removed. With entries a, group, d and a replacement for 1 that has
      // taken in a, the result is group, d.
      const kept = tokens.flatMap((entry, index) => {
        if (index === position) return [replacement];
        return taken.has(index) ? [] : [entry];
      });
      commit([...kept, ...released]);
    },
    updateOperation: (newOperation: InternalQuery['operation']) => commit(tokens, newOperation),
    removeToken: (position: number) => commit(tokens.filter((_, index) => index !== position)),
    removeAllTokens: () => commit([]),
  };
}

/**
 * Free text gets no `propertyKey` at all, rather than an empty one.
 */
function toToken(
  { property, operator, value }: InternalToken,
  options: readonly InternalFilteringOption[],
): PropertyFilterToken {
  // Compared by key, so that a token still finds its options when the owner has made the property
  // objects anew.
  const own = options.filter((option) => isSameProperty(option.property, property));
  return {
    ...(property && { propertyKey: property.propertyKey }),
    operator,
    value: findOptionValue(value, own),
  };
}

/** The user types what the options are called. */
function findOptionValue(value: unknown, options: readonly InternalFilteringOption[]): unknown {
  // A value may be what another option is called, and would turn into that one's with every change of the query.
  if (typeof value !== 'string' || options.some((option) => option.value === value)) return value;
  const lowerCased = value.toLowerCase();
  // Exact spelling goes first. With the labels "Pump" and "PUMP", typing "Pump" gives the first
  // and "pump" the last.
  const found =
    options.find(({ label }) => label === value) ??
    options.findLast(({ label }) => label.toLowerCase() === lowerCased);
  return found ? found.value : value;
}
