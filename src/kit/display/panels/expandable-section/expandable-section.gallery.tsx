/*
 * Lists the looks of the expandable section for the gallery. Each state goes through one helper
 * that supplies a narrow frame, a heading, some content and an open start, and passes only what
 * differs.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Button } from '../../buttons/button/button';
import { ExpandableSection, type ExpandableSectionProps } from './expandable-section';

/**
 * The state's props are spread last, so they replace the defaults. An explicit undefined counts
 * too: "Header as one button" removes the heading "Positions" this way, without which the header
 * content would not be used.
 */
const showSection = (props: ExpandableSectionProps) => () => (
  <div style={{ inlineSize: 300 }}>
    <ExpandableSection headerText="Positions" defaultExpanded {...props}>
      Two sensors sit on the motor, one on the pump.
    </ExpandableSection>
  </div>
);

/**
 * Shared by several states, so that their looks differ by variant and not by wording.
 */
const headerDescription = 'Where the sensors are mounted';
const headerActions = <Button>Add</Button>;

const entry: GalleryEntry = {
  family: 'Panels',
  title: 'Expandable section',
  states: {
    Collapsed: showSection({ defaultExpanded: false }),
    Expanded: showSection({}),
    'With description and action': showSection({ headerDescription, headerActions }),
    Footer: showSection({ variant: 'footer' }),
    Inline: showSection({ variant: 'inline', headerDescription }),
    Compact: showSection({ variant: 'compact', headerActions: '3' }),
    Navigation: showSection({ variant: 'navigation' }),
    Container: showSection({ variant: 'container', headerCounter: '(3)', headerDescription, headerActions }),
    'Container with a long heading': showSection({
      variant: 'container',
      headerText: 'Positions on the cooling water pump of the second mill',
      headerCounter: '(3)',
    }),
    'Collapsed container': showSection({ variant: 'container', defaultExpanded: false }),
    'Header as one button': showSection({ variant: 'stacked', headerText: undefined, header: 'Details' }),
  },
};

export default entry;
