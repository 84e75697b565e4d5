/*
 * Shows a tour of two steps with a hotspot in both of its forms: one beside the button that it
 * wraps, the other without children, in a line of text. The AnnotationContext around them keeps
 * the step, so Next and Previous work here without an owner that listens.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Button } from '../buttons/button/button';
import { AnnotationContext } from './annotation-context';
import { Hotspot } from './hotspot';
import { sampleAnnotationTexts } from './tour-samples';
import type { Tutorial } from './tutorial';

/**
 * Stands outside the state's function because the tour compares it by identity: a record built at
 * each render would start the tour anew. The second step carries a warning, so the annotation can
 * be seen with and without one.
 */
const tutorial: Tutorial = {
  tasks: [
    {
      title: 'Watch a machine',
      steps: [
        { hotspotId: 'asset', title: 'Asset', content: 'Begin with the machine that you want to watch.' },
        {
          hotspotId: 'sensor',
          title: 'Sensor',
          content: 'Then pair a sensor with each of its positions.',
          warningAlert: 'This takes the phone app.',
        },
      ],
    },
  ],
};

const entry: GalleryEntry = {
  family: 'Panels',
  title: 'Tour',
  opened: ['Two steps'],
  states: {
    'Two steps': () => (
      <AnnotationContext currentTutorial={tutorial} i18nStrings={sampleAnnotationTexts}>
        <div style={{ display: 'flex', alignItems: 'baseline', gap: 24, blockSize: 260 }}>
          <Hotspot hotspotId="asset" direction="bottom">
            <Button>Add asset</Button>
          </Hotspot>
          <span>
            Sensors
            <Hotspot hotspotId="sensor" direction="bottom" />
          </span>
        </div>
      </AnnotationContext>
    ),
  },
};

export default entry;
