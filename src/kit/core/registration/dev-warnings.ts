export const IS_DEV_BUILD: boolean = import.meta.env.DEV;

const printed = new Set<string>();

/** Prints a hint for those who build with the kit, once per text; the shipped build stays silent. */
export function devWarnOnce(componentName: string, message: string) {
  if (!IS_DEV_BUILD) return;
  const warning = `[KelvraUi] [${componentName}] ${message}`;
  if (printed.has(warning)) return;
  printed.add(warning);
  console.warn(warning);
}

/** For a component whose value its owner keeps, but without hearing of changes. */
export function warnReadOnlyProp(componentName: string, prop: string, changeHandler: string) {
  devWarnOnce(
    componentName,
    `\`${prop}\` was given without \`${changeHandler}\`: the component will not respond to input.`,
  );
}
