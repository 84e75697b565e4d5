import type { GalleryEntry } from './gallery-entry';

const switchNames = {
  rtl: 'Right to left',
  still: 'No motion',
  phone: 'Phone width',
  refresh: 'Refreshed look',
};

interface GalleryPageProps {
  entries: readonly GalleryEntry[];
  switches: URLSearchParams;
}

/** All entries, or with `?only=Title` just one. A switch reloads the page, as some are read only at start. */
export function GalleryPage({ entries, switches }: GalleryPageProps) {
  const only = switches.get('only');
  const shown = entries.filter((entry) => !only || entry.title === only);
  const families = [...new Set(shown.map((entry) => entry.family))];
  return (
    <>
      <nav className="gallery-switches">
        {Object.entries(switchNames).map(([key, name]) => (
          <a key={key} href={toggled(switches, key)} aria-current={switches.has(key)}>
            {name}
          </a>
        ))}
      </nav>
      {switches.has('phone') ? (
        // A window of its own, so that the components find themselves on a page as wide as a phone.
        <iframe className="gallery-phone" title="Phone width" src={toggled(switches, 'phone')} />
      ) : (
        <main>
          {families.map((family) => (
            <section key={family}>
              <h1>{family}</h1>
              {shown
                .filter((entry) => entry.family === family)
                .map((entry) => (
                  <GalleryEntryStates key={entry.title} entry={entry} />
                ))}
            </section>
          ))}
        </main>
      )}
    </>
  );
}

export function GalleryEntryStates({ entry }: { entry: GalleryEntry }) {
  return (
    <article>
      <h2>
        <a href={`?only=${encodeURIComponent(entry.title)}`}>{entry.title}</a>
      </h2>
      <div className="gallery-states">
        {Object.entries(entry.states).map(([name, State]) => (
          <figure key={name}>
            <figcaption>{name}</figcaption>
            <State />
          </figure>
        ))}
      </div>
    </article>
  );
}

function toggled(switches: URLSearchParams, key: string): string {
  const next = new URLSearchParams(switches);
  if (next.has(key)) next.delete(key);
  else next.set(key, '');
  return `?${next}`;
}
