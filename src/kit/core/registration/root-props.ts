import type { ComponentType, RefCallback } from 'react';

/** A public component's inputs that reach its root element. */
export interface RootProps {
  id?: string;
  className?: string;
  [attribute: `data-${string}`]: string | number | boolean | undefined;
}

/** What an internal component takes from its public counterpart and hands to its root element. */
export interface InternalRootProps extends RootProps {
  __internalRootRef?: RefCallback<HTMLElement>;
}

export function pickRootProps(props: object): RootProps {
  return Object.fromEntries(
    Object.entries(props).filter(
      ([name]) => name === 'id' || name === 'className' || name.startsWith('data-'),
    ),
  );
}

/** The inputs that are left for an inner part when the root element has taken its own. */
export function omitRootProps<Props extends object>(props: Props): Omit<Props, keyof RootProps> {
  return objectRest(props, Object.keys(pickRootProps(props)) as never[]) as Omit<Props, keyof RootProps>;
}

type ExternalProps<Props> = {
  [Name in keyof Props as Name extends `__${string}` ? never : Name]: Props[Name];
};

/** The inputs without the kit's private ones, whose names begin with two underscores. */
export function getExternalProps<Props extends object>(props: Props): ExternalProps<Props> {
  return Object.fromEntries(
    Object.entries(props).filter(([name]) => !name.startsWith('__')),
  ) as ExternalProps<Props>;
}

export function objectRest<Source extends object, Name extends keyof Source>(
  source: Source,
  names: readonly Name[],
): Omit<Source, Name> {
  const rest = { ...source };
  for (const name of names) delete rest[name];
  return rest;
}

/** Gives a component the name that development tools show. */
export function setDisplayName<Props>(component: ComponentType<Props>, name: string) {
  component.displayName = name;
}
