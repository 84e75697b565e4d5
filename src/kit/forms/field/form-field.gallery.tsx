/*
 * Lists the looks of the form field for the gallery, from a bare label to texts, errors, other
 * kinds of controls and wide layouts. The states are built by one helper, which puts a field with
 * default content into a box of a set width. A state names only what differs from those defaults.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { Link } from '#src/kit/display/text/link/link';
import { Checkbox } from '../switches/checkbox/checkbox';
import { RadioGroup } from '../switches/radio-group/radio-group';
import { Input } from '../text/input/input';
import { Textarea } from '../text/textarea/textarea';
import { FormField, type FormFieldProps } from './form-field';

const name = 'Cooling water pump';
/**
 * One element can serve many states, because a React element is only a description of what to
 * render.
 */
const input = <Input value={name} />;
const description = 'As it is written on the machine.';
const constraintText = 'At most 100 characters.';
const i18nStrings = { errorIconAriaLabel: 'Error', warningIconAriaLabel: 'Warning' };

/**
 * Returns a function, so nothing is rendered until a state is called for. The props come after the
 * defaults and can replace them: an explicit undefined as label removes "Name". In that state the
 * input has to bring its own ariaLabel. The box never grows wider than its surroundings, and the
 * wide states pass 720 to show how the control shares its row.
 */
function show(props: FormFieldProps, inlineSize = 280) {
  return () => (
    <div style={{ inlineSize, maxInlineSize: '100%' }}>
      <FormField label="Name" i18nStrings={i18nStrings} {...props}>
        {props.children ?? input}
      </FormField>
    </div>
  );
}

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Form field',
  states: {
    'Label only': show({}),
    'With all texts': show({
      description,
      constraintText,
      info: (
        <Link variant="info" href="#/help">
          Info
        </Link>
      ),
    }),
    'With an error': show({ description, constraintText, errorText: 'Another asset has this name.' }),
    'With a warning': show({ constraintText, warningText: 'Another site has an asset of this name.' }),
    'Without label': show({
      label: undefined,
      constraintText,
      children: <Input ariaLabel="Name" value={name} />,
    }),
    'Around a text area': show({ label: 'Note', children: <Textarea value="Replaced the bearing." /> }),
    'Around a checkbox': show({
      label: 'Alarms',
      description: 'Sent by mail.',
      children: <Checkbox checked>Notify me</Checkbox>,
    }),
    'Around radio buttons': show({
      label: 'Measure',
      errorText: 'The sensor can’t measure that.',
      children: (
        <RadioGroup
          value="velocity"
          items={[
            { value: 'velocity', label: 'Velocity' },
            { value: 'temperature', label: 'Temperature' },
          ]}
        />
      ),
    }),
    Wide: show({ description }, 720),
    'Wide, with a second control': show({ secondaryControl: <InternalButton>Suggest</InternalButton> }, 720),
    'Wide and stretched': show({ stretch: true }, 720),
  },
};

export default entry;
