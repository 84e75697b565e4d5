/*
 * Lists the tutorials to choose from, each in a box that can be folded. TutorialList draws the
 * heading, an optional download link and then either the loading notice or the boxes. Each
 * TutorialBox keeps only whether it is unfolded; all else comes from its tutorial and the texts.
 * Start does not run anything here: it sends the tutorial through onStartTutorial from
 * HotspotContext, and the owner acts on it.
 */
import { useContext, useState } from 'react';
import { emitEvent } from '#src/kit/core/events/component-event';
import { assertSafeHref } from '#src/kit/core/events/safe-href';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import { InternalButton } from '../../buttons/button/button';
import { InternalIcon } from '../../icon/icon';
import { InternalAlert } from '../../messages/alert/alert';
import { InternalStatusIndicator } from '../../status/status-indicator/status-indicator';
import { InternalBox } from '../../text/box/internal-box';
import { InternalLink } from '../../text/link/link';
import { HotspotContext } from '../hotspot-context';
import type { Tutorial } from '../tutorial';
import { TutorialDescription } from './tutorial-description';
import styles from './tutorial-panel.module.css';
import type { TutorialPanelTexts } from './tutorial-panel-texts';

interface TutorialListProps {
  /**
   * The boxes are keyed by their place in this list, so their folding belongs to the place too. If
   * the first tutorial is removed, the second moves to index 0 and takes over the folding of the
   * box that was there.
   */
  tutorials: readonly Tutorial[];
  /**
   * While this is true the boxes are not drawn, even if there are tutorials. They are mounted anew
   * afterwards, and each begins again with its initial folding.
   */
  loading: boolean;
  downloadUrl: string | undefined;
  texts: TutorialPanelTexts;
}

export function TutorialList({ tutorials, loading, downloadUrl, texts }: TutorialListProps) {
  // Called before anything is drawn, so an address that makes it throw never becomes a link. It is
  // also called when there is no address.
  assertSafeHref('TutorialPanel', downloadUrl);
  return (
    <InternalSpaceBetween size="s">
      <InternalBox variant="h2" fontSize={isVisualRefresh() ? 'heading-m' : 'heading-l'} padding="n">
        {texts.tutorialListTitle}
      </InternalBox>
      <InternalBox variant="p" color="text-body-secondary" padding="n">
        {texts.tutorialListDescription}
      </InternalBox>
      {downloadUrl && (
        <InternalLink
          variant="primary"
          href={downloadUrl}
          target="_blank"
          ariaLabel={texts.labelTutorialListDownloadLink}
        >
          <InternalIcon name="download" size="inherit" /> {texts.tutorialListDownloadLinkText}
        </InternalLink>
      )}
      {loading ? (
        <InternalStatusIndicator type="loading">
          <LiveAnnouncer visible>{texts.loadingText}</LiveAnnouncer>
        </InternalStatusIndicator>
      ) : (
        // biome-ignore lint/a11y/noRedundantRoles: a list without bullets is none to some screen readers.
        <ul role="list" className={styles.list}>
          {tutorials.map((tutorial, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: tutorials have no names of their own.
            <li key={index} className={styles.box}>
              <TutorialBox tutorial={tutorial} texts={texts} />
            </li>
          ))}
        </ul>
      )}
    </InternalSpaceBetween>
  );
}

/**
 * The region around the content stays on the page when the box is folded; only what is within it
 * goes. The button's aria-controls thus keeps its target, and the live region is already there
 * when content comes in.
 */
function TutorialBox({ tutorial, texts }: { tutorial: Tutorial; texts: TutorialPanelTexts }) {
  // Missing flags count as false. The alert shows only if prerequisites are needed as well, so its
  // text may stay in the record after they are met.
  const { completed = false, prerequisitesNeeded = false, prerequisitesAlert, learnMoreUrl } = tutorial;
  // Checked here for each tutorial, and even while the box is folded and its link is not drawn.
  assertSafeHref('TutorialPanel', learnMoreUrl);
  const { onStartTutorial } = useContext(HotspotContext);
  // Only the first render reads the flags. A tutorial that is neither completed nor short of
  // prerequisites begins unfolded, any other folded. If a flag changes later, the box stays as the
  // user left it.
  const [isExpanded, setExpanded] = useState(!prerequisitesNeeded && !completed);
  // Names the fold button after the tutorial. The name is the same in both states, since
  // aria-expanded tells which one it is.
  const headingId = usePrefixedId('tutorial-heading');
  const contentId = usePrefixedId('tutorial-content');
  // A completed tutorial can be started again with the same event; only the button's text differs.
  // While prerequisites are needed the box can be unfolded to read what is missing, but its start
  // button is disabled.
  return (
    <>
      <div className={styles['title-row']}>
        <InternalBox
          variant="h3"
          fontSize={isVisualRefresh() ? 'heading-s' : 'heading-m'}
          padding="n"
          className={styles.title}
        >
          <span id={headingId}>{tutorial.title}</span>
        </InternalBox>
        <InternalButton
          variant="icon"
          iconName={isExpanded ? 'angle-up' : 'angle-down'}
          formAction="none"
          ariaExpanded={isExpanded}
          ariaControls={contentId}
          aria-labelledby={headingId}
          onClick={() => setExpanded(!isExpanded)}
        />
      </div>
      {completed && (
        <InternalStatusIndicator type="success">{texts.tutorialCompletedText}</InternalStatusIndicator>
      )}
      <div id={contentId} aria-live="polite">
        {isExpanded && (
          <div className={styles.content}>
            <InternalSpaceBetween size="s">
              {prerequisitesNeeded && prerequisitesAlert && (
                <InternalAlert type="info">{prerequisitesAlert}</InternalAlert>
              )}
              <TutorialDescription>{tutorial.description}</TutorialDescription>
              {learnMoreUrl && (
                <InternalLink
                  variant="primary"
                  href={learnMoreUrl}
                  external
                  ariaLabel={texts.labelLearnMoreLink}
                  externalIconAriaLabel={texts.labelLearnMoreExternalIcon}
                >
                  {texts.learnMoreLinkText}
                </InternalLink>
              )}
              <InternalButton
                formAction="none"
                disabled={prerequisitesNeeded}
                onClick={() => emitEvent(onStartTutorial, { tutorial })}
              >
                {completed ? texts.restartTutorialButtonText : texts.startTutorialButtonText}
              </InternalButton>
            </InternalSpaceBetween>
          </div>
        )}
      </div>
    </>
  );
}
