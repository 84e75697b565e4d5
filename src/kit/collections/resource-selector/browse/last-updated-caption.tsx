/*
 * Draws a refresh button and, to its left, when the rows last came in. The caption and the time
 * appear only together: while either the date or the text is undefined, the button stands alone.
 * Both also go to a live announcer. The click runs the caller's reloadData, and a new lastUpdated
 * has to come back through the props.
 */
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { InternalBox } from '#src/kit/display/text/box/internal-box';
import { formatLongLocalizedDateTime } from '#src/kit/forms/dates/texts/date-time-texts';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import type { CellaroI18n } from '../cellaro-texts';

interface LastUpdatedCaptionProps {
  i18n: CellaroI18n;
  lastUpdated: Date | undefined;
  reloadData: () => void;
}

/** The button that reads a table again, and when it has last done so. */
export function LastUpdatedCaption({ i18n: { getText }, lastUpdated, reloadData }: LastUpdatedCaptionProps) {
  const caption = getText('modalLastUpdatedText');
  // Undefined passes through and hides the caption. The date must be valid, as toISOString throws
  // a RangeError otherwise.
  const time = lastUpdated && formatLongLocalizedDateTime({ date: lastUpdated.toISOString() });
  return (
    <InternalSpaceBetween direction="horizontal" size="s" alignItems="center">
      {time && caption && (
        <InternalBox variant="small" textAlign="right">
          {caption}
          <br />
          {time}
          <LiveAnnouncer source={[caption, time]} />
        </InternalBox>
      )}
      <InternalButton
        iconName="refresh"
        ariaLabel={getText('labelRefresh')}
        formAction="none"
        onClick={reloadData}
      />
    </InternalSpaceBetween>
  );
}
