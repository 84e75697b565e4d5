/*
 * Provides the gallery with four states of a wizard that can be used, not only looked at.
 * showWizard makes a component for each state from the props in which it differs, and that
 * component keeps the current step itself. All states share the texts and, but for the one with an
 * error, the steps.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Container } from '#src/kit/display/panels/container/container';
import { Header } from '#src/kit/display/panels/header/header';
import { Link } from '#src/kit/display/text/link/link';
import { FormField } from '#src/kit/forms/field/form-field';
import { Input } from '#src/kit/forms/text/input/input';
import type { WizardProps } from './internal-wizard';
import type { WizardStep } from './step-rules';
import { Wizard } from './wizard';
import type { WizardTexts } from './wizard-texts';

const i18nStrings: WizardTexts = {
  stepNumberLabel: (number) => `Step ${number}`,
  collapsedStepsLabel: (number, count) => `Step ${number} of ${count}`,
  // From the first step both optional ones are skipped, so this gives "Skip to check everything".
  skipToButtonLabel: ({ title }) => `Skip to ${title.toLowerCase()}`,
  navigationAriaLabel: 'Steps',
  cancelButton: 'Cancel',
  previousButton: 'Previous',
  nextButton: 'Next',
  submitButton: 'Add the asset',
  optional: 'optional',
  errorIconAriaLabel: 'Error',
};

function Field({ label }: { label: string }) {
  const [value, setValue] = useState('');
  return (
    <Container header={<Header>{label}</Header>}>
      <FormField label="Name">
        <Input value={value} onChange={({ detail }) => setValue(detail.value)} />
      </FormField>
    </Container>
  );
}

const steps: WizardStep[] = [
  {
    title: 'Describe the machine',
    description: 'Its class decides which vibration is too much.',
    info: <Link variant="info">Info</Link>,
    content: <Field label="Machine" />,
  },
  { title: 'Add positions', isOptional: true, content: <Field label="Position" /> },
  {
    title: 'Pair the sensors that listen to its bearings',
    isOptional: true,
    content: <Field label="Sensor" />,
  },
  { title: 'Check everything', content: <Field label="Summary" /> },
];

const showWizard =
  (props: Partial<WizardProps> = {}) =>
  () => {
    // A given index is only where the state starts; later ones come from onNavigate.
    const [activeStepIndex, setActiveStepIndex] = useState(props.activeStepIndex ?? 0);
    // The index and the handler come after the spread props, or a given activeStepIndex would hold
    // the wizard at one step.
    return (
      <main style={{ padding: 20 }}>
        <Wizard
          steps={steps}
          allowSkipTo
          i18nStrings={i18nStrings}
          {...props}
          activeStepIndex={activeStepIndex}
          onNavigate={({ detail }) => setActiveStepIndex(detail.requestedStepIndex)}
        />
      </main>
    );
  };

/**
 * The state with an error uses with(), which copies the array, so the error stays out of the other
 * states.
 */
const entry: GalleryEntry = {
  family: 'Navigation',
  title: 'Wizard',
  // Goes by the name of the state: a phone state whose name starts otherwise gets 960.
  windowWidth: (stateName) => (stateName.startsWith('Phone') ? 360 : 960),
  states: {
    'First step': showWizard(),
    'Last step, with an error': showWizard({
      activeStepIndex: 3,
      steps: steps.with(3, { ...(steps[3] as WizardStep), errorText: "The asset couldn't be saved." }),
    }),
    Loading: showWizard({ activeStepIndex: 1, isLoadingNextStep: true }),
    Phone: showWizard({ activeStepIndex: 1 }),
  },
};

export default entry;
