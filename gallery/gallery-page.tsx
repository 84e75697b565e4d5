/*
 * Renders the gallery from its entries and the address, which holds all of its state. A choice is
 * a plain link to the same page with one parameter changed, so there is no state in React to keep
 * in step. An address leads to one of three views: a single state filling the page, the bare
 * components inside a frame, or the full page with index and switches. Frames load this same page
 * again with other parameters.
 */
import type { ReactNode } from 'react';
import type { GalleryEntry } from './gallery-entry';
import { StateBoundary } from './state-boundary';

/**
 * Each key is a parameter of the address, each value its label. This page acts on `phone` itself;
 * the others take effect in the script that starts the gallery, so a new switch needs code there
 * too.
 */
const switchNames = {
  rtl: 'Right to left',
  still: 'No motion',
  phone: 'Phone width',
  refresh: 'Refreshed look',
  toolbar: 'With a toolbar',
  widget: 'As a console publishes it',
};

interface GalleryPageProps {
  entries: readonly GalleryEntry[];
  /**
   * What the address asks for: `only` names a component or a family, `state` one of its states that is to fill
   * the page. The other keys are switches.
   */
  settings: URLSearchParams;
  /** Shown above the components. */
  children?: ReactNode;
}

/** A switch or another choice reloads the page, as the components read some of them only at the start. */
export function GalleryPage({ entries, settings, children }: GalleryPageProps) {
  const only = settings.get('only');
  const shown = entries.filter(({ title, family }) => !only || only === title || only === family);
  // The state is looked up in the first entry shown, so an address with `state` needs `only` set
  // to that component's title. An unknown name finds nothing, and the page goes on to the list.
  const Alone = shown[0]?.states[settings.get('state') ?? ''];
  if (Alone) return <Alone />;

  // An entry counts as alone when the filter leaves just one. A family with a single component
  // therefore renders its `opened` states in place as well.
  const families = groupByFamily(shown).map(([family, members]) => (
    <section key={family}>
      <h1 className="gallery-family">{family}</h1>
      {members.map((entry) => (
        <GalleryEntryStates key={entry.title} entry={entry} isAlone={shown.length === 1} />
      ))}
    </section>
  ));
  // The frame of the phone shows the components alone.
  if (window !== window.top) return <main className="gallery-main">{families}</main>;

  return (
    <div className="gallery">
      <nav className="gallery-index" aria-label="Components">
        <ul>
          <li>
            <SettingLink settings={change(settings, 'only')} isCurrent={!only}>
              All components
            </SettingLink>
          </li>
          {groupByFamily(entries).map(([family, members]) => (
            <li key={family}>
              <SettingLink settings={change(settings, 'only', family)} isCurrent={only === family}>
                {family}
              </SettingLink>
              <ul>
                {members.map(({ title }) => (
                  <li key={title}>
                    <SettingLink settings={change(settings, 'only', title)} isCurrent={only === title}>
                      {title}
                    </SettingLink>
                  </li>
                ))}
              </ul>
            </li>
          ))}
        </ul>
      </nav>
      <main className="gallery-main">
        <div className="gallery-switches">
          {Object.entries(switchNames).map(([key, name]) => {
            // A switch is on when its key is present, whatever its value. At `?rtl=` the link
            // leads to an address without `rtl`; elsewhere it adds the key with an empty value.
            const isOn = settings.has(key);
            return (
              <SettingLink key={key} settings={change(settings, key, isOn ? undefined : '')} isCurrent={isOn}>
                {name}
              </SettingLink>
            );
          })}
        </div>
        {children}
        {settings.has('phone') ? (
          // A window of its own, so that the components find themselves on a page as wide as a phone.
          <iframe className="gallery-phone" title="Phone width" src={`?${change(settings, 'phone')}`} />
        ) : (
          families
        )}
      </main>
    </div>
  );
}

interface GalleryEntryStatesProps {
  entry: GalleryEntry;
  /**
   * True by default, so whoever renders one entry by itself also gets the states that open over
   * the page.
   */
  isAlone?: boolean;
}

export function GalleryEntryStates({ entry, isAlone = true }: GalleryEntryStatesProps) {
  // Read from the address rather than passed in, so that an entry can be rendered without
  // `GalleryPage`. Links and frames keep the switches that are on: at `?rtl=`, the state "Empty"
  // of "Table" would load `?rtl=&only=Table&state=Empty`.
  const settings = new URLSearchParams(location.search);
  return (
    <article className="gallery-entry">
      <h2 className="gallery-title">{entry.title}</h2>
      <div className="gallery-states">
        {Object.entries(entry.states).map(([name, State]) => (
          <figure key={name} className="gallery-state">
            <figcaption className="gallery-state-name">{name}</figcaption>
            <StateBoundary>
              {!isAlone && entry.opened?.includes(name) ? (
                <SettingLink settings={change(settings, 'only', entry.title)} isCurrent={false}>
                  Show alone
                </SettingLink>
              ) : entry.windowWidth ? (
                <iframe
                  className="gallery-window"
                  title={name}
                  width={entry.windowWidth(name)}
                  loading="lazy"
                  src={`?${change(change(settings, 'only', entry.title), 'state', name)}`}
                />
              ) : (
                <State />
              )}
            </StateBoundary>
          </figure>
        ))}
      </div>
    </article>
  );
}

interface SettingLinkProps {
  settings: URLSearchParams;
  isCurrent: boolean;
  children: ReactNode;
}

function SettingLink({ settings, isCurrent, children }: SettingLinkProps) {
  return (
    <a className="gallery-link" href={`?${settings}`} aria-current={isCurrent}>
      {children}
    </a>
  );
}

/**
 * Works on a copy, as many links are made from the same settings in one render. Leaving out
 * `value` removes the key, while an empty string sets it.
 */
function change(settings: URLSearchParams, key: string, value?: string): URLSearchParams {
  const changed = new URLSearchParams(settings);
  if (value === undefined) changed.delete(key);
  else changed.set(key, value);
  return changed;
}

/** The entries come sorted by family. */
function groupByFamily(entries: readonly GalleryEntry[]): Array<[string, GalleryEntry[]]> {
  // A Map keeps the order in which keys were first added, so families come out in the order of the
  // entries.
  const families = new Map<string, GalleryEntry[]>();
  for (const entry of entries) families.set(entry.family, [...(families.get(entry.family) ?? []), entry]);
  return [...families];
}
