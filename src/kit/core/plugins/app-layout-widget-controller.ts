/*
 * Keeps the layouts of a page in the order they registered and tells each its role. The primary
 * receives the inputs of the others, while each of these gets an object whose update call stores
 * its inputs and asks for another round of messages. A new registration sends a round at once;
 * updates and departures share a debounced one.
 */
import { debounce } from '../events/debounce';

interface SecondaryInstance {
  type: 'secondary';
  /** Hands the layout's inputs to the primary one. */
  update(props: object): void;
}

type WidgetMessage = { type: 'primary'; discoveredProps: readonly object[] } | SecondaryInstance;

interface WidgetRegistration {
  forceType: 'primary' | 'secondary' | undefined;
  onChange(message: WidgetMessage): void;
  props: object;
  secondaryInstance: SecondaryInstance;
}

/** Lets several application layouts on one page agree on the one that draws for all of them. */
export class AppLayoutWidgetController {
  private registrations: readonly WidgetRegistration[] = [];
  private readonly notifyLater = debounce(() => this.notify(), 0);

  readonly internalMembers = {
    register: (forceType: WidgetRegistration['forceType'], onChange: WidgetRegistration['onChange']) => {
      // Thrown before anything is stored, so a refused layout leaves the list as it was.
      if (forceType === 'primary' && this.registrations.some((other) => other.forceType === 'primary')) {
        throw new Error('Double primary registration attempt');
      }
      const registration: WidgetRegistration = {
        forceType,
        onChange,
        props: {},
        secondaryInstance: {
          type: 'secondary',
          update: (props) => {
            registration.props = props;
            this.notifyLater();
          },
        },
      };
      this.registrations = [...this.registrations, registration];
      this.notify();
      return () => {
        this.registrations = this.registrations.filter((other) => other !== registration);
        this.notifyLater();
      };
    },
    getStateForTesting: () => ({ registrations: this.registrations }),
  };

  private notify() {
    // A forced primary wins wherever it stands, else the earliest layout that is not forced to be
    // secondary. If all are forced to be secondary, none leads.
    const primary =
      this.registrations.find(({ forceType }) => forceType === 'primary') ??
      this.registrations.find(({ forceType }) => forceType !== 'secondary');
    const others = this.registrations.filter((registration) => registration !== primary);
    primary?.onChange({ type: 'primary', discoveredProps: others.map(({ props }) => props) });
    for (const { onChange, secondaryInstance } of others) onChange(secondaryInstance);
  }
}
