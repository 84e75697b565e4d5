/*
 * Shows the tutorial panel in the gallery in four states: choosing, running, completed and
 * loading. A small owner keeps the current tutorial in its state and hands it to the annotation
 * context, whose events for starting and leaving set it again. The panel inside takes the current
 * tutorial from the context, not from its props, so each example can be started and left like a
 * real one.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { AnnotationContext } from '../annotation-context';
import { sampleAnnotationTexts, samplePanelTexts } from '../tour-samples';
import type { Tutorial } from '../tutorial';
import { TutorialPanel, type TutorialPanelProps } from './tutorial-panel';

/**
 * Serves as the running tutorial and, copied with other fields, as a completed one. Its three
 * steps lie in two tasks.
 */
const firstAsset: Tutorial = {
  title: 'Watch your first machine',
  description: 'From an empty site to the first measurement, in about ten minutes.',
  learnMoreUrl: '#handbook',
  completedScreenDescription: 'The machine measures by itself from now on.',
  tasks: [
    {
      title: 'Describe the machine',
      steps: [
        { hotspotId: 'add', title: 'Add an asset', content: '' },
        { hotspotId: 'class', title: 'Choose its class', content: '' },
      ],
    },
    { title: 'Pair its sensors', steps: [{ hotspotId: 'pair', title: 'Pair a sensor', content: '' }] },
  ],
};

/**
 * It can't be started, so it needs no tasks; it is here for its alert.
 */
const alarms: Tutorial = {
  title: 'Answer an alarm',
  description: 'Who looks, who repairs, and who closes the issue.',
  prerequisitesNeeded: true,
  prerequisitesAlert: 'Add an asset with a sensor first.',
  tasks: [],
};

/** Starts and leaves its tutorials, as a program would. */
function Panel({ first = null, ...props }: Partial<TutorialPanelProps> & { first?: Tutorial | null }) {
  // Only the first value comes from the prop. After that the events decide, and leaving sets null,
  // which brings back the list.
  const [tutorial, setTutorial] = useState(first);
  return (
    <AnnotationContext
      currentTutorial={tutorial}
      i18nStrings={sampleAnnotationTexts}
      onStartTutorial={({ detail }) => setTutorial(detail.tutorial)}
      onExitTutorial={() => setTutorial(null)}
    >
      <TutorialPanel
        tutorials={[firstAsset, alarms, { ...firstAsset, title: 'Read a chart', completed: true }]}
        i18nStrings={samplePanelTexts}
        {...props}
      />
    </AnnotationContext>
  );
}

const entry: GalleryEntry = {
  family: 'Panels',
  title: 'Tutorial panel',
  states: showInRoom(290, {
    'Tutorials to choose from': () => <Panel downloadUrl="#all" />,
    Running: () => <Panel first={firstAsset} />,
    // The handler does nothing, but without one the completion screen would not ask for feedback.
    Completed: () => <Panel first={{ ...firstAsset, completed: true }} onFeedbackClick={() => {}} />,
    Loading: () => <Panel loading />,
  }),
};

export default entry;
