import { RumPlugin } from './rum-plugin';

/** Puts a wrapper in place, and returns what takes it away. */
type Patch = () => () => void;

/** Observes by wrapping functions of the page. A wrapper passes on exactly what it got, in both directions. */
export abstract class PatchingPlugin extends RumPlugin {
  protected abstract readonly patches: Patch[];
  private removals?: (() => void)[];

  enable() {
    this.removals ??= this.patches.map((apply) => apply());
  }

  disable() {
    for (const remove of this.removals ?? []) remove();
    this.removals = undefined;
  }
}

type Method = (...parameters: never[]) => unknown;

/** `wrapper` gets the function that `nodule` holds under that name, and returns its replacement. */
export function patch<Name extends string, Nodule extends Record<Name, Method>>(
  nodule: Nodule,
  name: Name,
  wrapper: (original: Nodule[Name]) => Nodule[Name],
): Patch {
  return () => {
    const original = nodule[name];
    let current = wrapper(original);
    const standIn = function (this: unknown, ...parameters: never[]) {
      return current.apply(this, parameters);
    } as Nodule[Name];
    nodule[name] = standIn;
    return () => {
      // Whoever has wrapped it since keeps their wrapper, and ours only passes on.
      if (nodule[name] === standIn) nodule[name] = original;
      current = original;
    };
  };
}
