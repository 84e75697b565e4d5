/** Takes a step on the way to credentials, and names that step when it fails. */
export async function retrieve<Value>(what: string, step: () => Promise<Value>): Promise<Value> {
  try {
    return await step();
  } catch (cause) {
    throw new Error(`ZDR: Failed to retrieve ${what}: ${cause}`, { cause });
  }
}

/** The services' refusals are read like their answers, and known by what they lack. */
export function required<Value>(value: Value | undefined, name: string): Value {
  if (!value) throw new Error(`The reply has no ${name}`);
  return value;
}
