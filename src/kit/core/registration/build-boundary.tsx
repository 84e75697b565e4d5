import { type Context, createContext, type ReactNode, use, useRef } from 'react';
import { kitContextDefaults } from '../contexts/kit-context';
import { type KitBuild, KitBuildContext } from './kit-build';

type ContextValues = ReadonlyMap<Context<unknown>, unknown>;

/** What the kit's contexts held where another build was entered. */
const OuterValuesContext = createContext<ContextValues | null>(null);

/** Draws the kit's components as those of another build, which no provider of the build around it reaches. */
export function BuildBoundary({ build, children }: { build: KitBuild; children: ReactNode }) {
  const inner = new Map(kitContextDefaults).set(KitBuildContext as Context<unknown>, build);
  // The same object for as long as the values are: every cell of a table reads it.
  const outer = useRef<ContextValues>(new Map());
  const values = [...inner.keys()].map((context) => [context, use(context)] as const);
  if (values.some(([context, value]) => outer.current.get(context) !== value))
    outer.current = new Map(values);
  return <OuterValuesContext value={outer.current}>{provide(inner, children)}</OuterValuesContext>;
}

/** Goes around what a caller put into a slot: that belongs to the caller's build, whichever build shows it. */
export function CallerContent({ children }: { children: ReactNode }) {
  const outer = use(OuterValuesContext);
  return outer ? <OuterValuesContext value={null}>{provide(outer, children)}</OuterValuesContext> : children;
}

/** With providers only for what differs, as there may be thousands of cells. */
function provide(values: ContextValues, children: ReactNode): ReactNode {
  let content = children;
  for (const [Provider, value] of values) {
    if (use(Provider) !== value) content = <Provider value={value}>{content}</Provider>;
  }
  return content;
}
