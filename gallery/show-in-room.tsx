import type { GalleryEntry } from './gallery-entry';

/** Gives each state a width, for components that fill what they get and have none of their own. */
export function showInRoom(width: number, states: GalleryEntry['states']): GalleryEntry['states'] {
  return Object.fromEntries(
    Object.entries(states).map(([name, State]) => [
      name,
      () => (
        <div style={{ inlineSize: width, maxInlineSize: '100%' }}>
          <State />
        </div>
      ),
    ]),
  );
}
