/** Code that isn't part of the first download. */
export interface OnDemand<Value> {
  /** Set once it has arrived. */
  value?: Value;
  load(): Promise<Value>;
}

export function onDemand<Value>(importValue: () => Promise<Value>): OnDemand<Value> {
  const code: OnDemand<Value> = {
    async load() {
      code.value ??= await importValue();
      return code.value;
    },
  };
  return code;
}
