/*
 * Draws the content of a loader row with the caller's renderer for the current status. Loading and
 * error content goes through a live announcer, while pending content is shown plainly.
 */
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { devWarnOnce } from '#src/kit/core/registration/dev-warnings';
import { getItemProperty, type TrackBy } from '../../tracked-items';
import type { LoaderRenderers } from '../table-props';
import styles from './expandable.module.css';

const rendererNames = {
  pending: 'renderLoaderPending',
  loading: 'renderLoaderLoading',
  error: 'renderLoaderError',
} as const;

interface ItemsLoaderProps<Item> {
  /** The parent of the incomplete list; null for the top level. */
  item: Item | null;
  loadingStatus: keyof typeof rendererNames;
  renderers: LoaderRenderers<Item>;
  trackBy: TrackBy<Item> | undefined;
}

export function ItemsLoader<Item>({ item, loadingStatus, renderers, trackBy }: ItemsLoaderProps<Item>) {
  const render = renderers[rendererNames[loadingStatus]];
  // A missing renderer only warns; the element is still drawn, with nothing in it.
  if (!render) {
    devWarnOnce(
      'Table',
      'Must define `renderLoaderPending`, `renderLoaderLoading`, or `renderLoaderError` when using corresponding loading status.',
    );
  }
  const content = render?.({ item });
  // The top level has no parent and so no key. Without `trackBy`, or with a key that isn't a
  // string, `data-parentrow` is left out too.
  const key = item !== null && trackBy ? getItemProperty(trackBy, item) : undefined;
  return (
    <div
      className={styles['items-loader']}
      data-root={item === null}
      data-parentrow={typeof key === 'string' ? key : undefined}
    >
      {loadingStatus === 'pending' ? content : <LiveAnnouncer visible>{content}</LiveAnnouncer>}
    </div>
  );
}
