import type { GalleryEntry } from './gallery-entry';

const modules = import.meta.glob<GalleryEntry>('../src/kit/**/*.gallery.tsx', {
  eager: true,
  import: 'default',
});

/** Every kit component's entry, by family and title. */
export const galleryEntries: readonly GalleryEntry[] = Object.values(modules).sort(
  (a, b) => a.family.localeCompare(b.family) || a.title.localeCompare(b.title),
);
