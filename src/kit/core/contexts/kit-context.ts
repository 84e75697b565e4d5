import { type Context, createContext } from 'react';

/** The contexts that never reach from one build of the kit into another, each with its value outside any provider. */
export const kitContextDefaults = new Map<Context<unknown>, unknown>();

export function createKitContext<Value>(defaultValue: Value): Context<Value> {
  const context = createContext(defaultValue);
  kitContextDefaults.set(context as Context<unknown>, defaultValue);
  return context;
}
