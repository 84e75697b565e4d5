/** Code that isn't part of the first download. */
export interface OnDemand<Value> {
  /** Set once it has arrived. */
  value?: Value;
  /**
   * Stays so until the page is loaded anew. Browsers remember a module that has failed, and a second import
   * that did succeed would come without its styles.
   */
  hasFailed?: boolean;
  /** Ends when one of the two above is set; never rejects. */
  load(): Promise<void>;
}

export function onDemand<Value>(importValue: () => Promise<Value>): OnDemand<Value> {
  let loading: Promise<void> | undefined;
  async function load() {
    try {
      code.value = await importValue();
    } catch (error) {
      console.error(String(error));
      code.hasFailed = true;
    }
  }
  const code: OnDemand<Value> = { load: () => (loading ??= load()) };
  return code;
}
