/*
 * Shows the status indicator in its types, its override colours and in a narrow space. The states
 * that cover types and colours map over a list, so an entry added there brings its own row.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { InternalStatusIndicator, StatusIndicator } from './status-indicator';

/**
 * With "as const" each entry keeps its literal type, which the type prop asks for; plain strings
 * would not compile.
 */
const types = [
  'success',
  'info',
  'warning',
  'error',
  'stopped',
  'pending',
  'in-progress',
  'loading',
] as const;
/**
 * Long enough to run past the 220 px of the narrow state, where it is shown wrapped, cut off and
 * flowing on after other text.
 */
const longText = 'The sensor could not be reached. Stand closer to the machine and scan again.';

const entry: GalleryEntry = {
  family: 'Status',
  title: 'Status indicator',
  states: {
    Types: () =>
      types.map((type) => (
        <div key={type}>
          <StatusIndicator type={type}>{type}</StatusIndicator>
        </div>
      )),
    Colours: () =>
      (['red', 'yellow', 'green', 'blue', 'grey'] as const).map((color) => (
        <div key={color}>
          <StatusIndicator type="info" colorOverride={color}>
            {color}
          </StatusIndicator>
        </div>
      )),
    'In little room': () => (
      <div style={{ inlineSize: 220 }}>
        <p>
          <StatusIndicator type="error">{longText}</StatusIndicator>
        </p>
        <p>
          <StatusIndicator type="error" wrapText={false}>
            {longText}
          </StatusIndicator>
        </p>
        <p>
          Last scan:{' '}
          <InternalStatusIndicator type="error" __display="inline" __size="inherit">
            {longText}
          </InternalStatusIndicator>
        </p>
      </div>
    ),
  },
};

export default entry;
