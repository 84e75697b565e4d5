/*
 * Gathers the texts of the content display list by passing each given text to i18n together with
 * its message key. Plain strings need no more than that. For the announcements that take positions
 * it also passes an adapter, which turns a message's `format` with named values into a function
 * with the same positional parameters as a given one, so the caller can use either alike.
 */
import { useKitI18n } from '#src/kit/core/contexts/kit-text';

/** Positions count from 1. */
export interface ContentDisplayTexts {
  title?: string;
  description?: string;
  dragHandleAriaLabel?: string;
  /** Tells how to drag by keys. */
  dragHandleAriaDescription?: string;
  liveAnnouncementDndStarted?: (position: number, total: number) => string;
  /**
   * Runs whenever the target changes, also on the way back, when both positions are equal. The
   * initial position is where the drag began, not the previous step.
   */
  liveAnnouncementDndItemReordered?: (
    initialPosition: number,
    currentPosition: number,
    total: number,
  ) => string;
  /**
   * Runs on a drop even if the row never moved; both positions are equal then.
   */
  liveAnnouncementDndItemCommitted?: (
    initialPosition: number,
    finalPosition: number,
    total: number,
  ) => string;
  liveAnnouncementDndDiscarded?: string;
}

export function useContentDisplayTexts(given: ContentDisplayTexts): ContentDisplayTexts {
  const i18n = useKitI18n('collection-preferences');
  const plain = (
    name:
      | 'title'
      | 'description'
      | 'dragHandleAriaLabel'
      | 'dragHandleAriaDescription'
      | 'liveAnnouncementDndDiscarded',
  ) => i18n(`contentDisplayPreference.${name}`, given[name]);
  // `isInitialPosition` is passed as the text 'true' or 'false', not as a boolean. A row from
  // position 2 that is now at 3 of 4 is formatted with currentPosition 3, total 4 and
  // isInitialPosition 'false'.
  return {
    title: plain('title'),
    description: plain('description'),
    dragHandleAriaLabel: plain('dragHandleAriaLabel'),
    dragHandleAriaDescription: plain('dragHandleAriaDescription'),
    liveAnnouncementDndDiscarded: plain('liveAnnouncementDndDiscarded'),
    liveAnnouncementDndStarted: i18n(
      'contentDisplayPreference.liveAnnouncementDndStarted',
      given.liveAnnouncementDndStarted,
      (format) => (position, total) => format({ position, total }),
    ),
    liveAnnouncementDndItemReordered: i18n(
      'contentDisplayPreference.liveAnnouncementDndItemReordered',
      given.liveAnnouncementDndItemReordered,
      (format) => (initialPosition, currentPosition, total) =>
        format({ currentPosition, total, isInitialPosition: `${currentPosition === initialPosition}` }),
    ),
    liveAnnouncementDndItemCommitted: i18n(
      'contentDisplayPreference.liveAnnouncementDndItemCommitted',
      given.liveAnnouncementDndItemCommitted,
      (format) => (initialPosition, finalPosition, total) =>
        format({
          initialPosition,
          finalPosition,
          total,
          isInitialPosition: `${finalPosition === initialPosition}`,
        }),
    ),
  };
}
