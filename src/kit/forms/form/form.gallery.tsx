/*
 * Shows the form in the gallery: complete, with an error that concerns the whole task, and with
 * nothing but its buttons. The states share one sample form with a working field, so an error of
 * the field and one of the form can be seen together.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { Button } from '#src/kit/display/buttons/button/button';
import { Container } from '#src/kit/display/panels/container/container';
import { Header } from '#src/kit/display/panels/header/header';
import { Link } from '#src/kit/display/text/link/link';
import { SpaceBetween } from '#src/kit/layout/space-between/space-between';
import { FormField } from '../field/form-field';
import { Input } from '../text/input/input';
import { Form, type FormProps } from './form';

/**
 * The form takes a click on the primary button as an attempt to submit. "Cancel" has another
 * variant and doesn't count.
 */
const actions = (
  <SpaceBetween direction="horizontal" size="xs">
    <Button variant="link">Cancel</Button>
    <Button variant="primary">Add gateway</Button>
  </SpaceBetween>
);

/**
 * The given props come last, so a state can replace the header, the buttons or the icon label as
 * well as add an error.
 */
function GatewayForm(props: FormProps) {
  // Starts filled in, so the field shows no error until the user empties it.
  const [name, setName] = useState('Boiler house');
  return (
    <Form
      header={
        <Header variant="h1" description="It collects what the sensors around it measure.">
          Add a gateway
        </Header>
      }
      actions={actions}
      errorIconAriaLabel="Error"
      {...props}
    >
      <Container header={<Header>Settings</Header>}>
        <FormField label="Name" errorText={name ? undefined : 'Give the gateway a name.'}>
          <Input value={name} onChange={({ detail }) => setName(detail.value)} />
        </FormField>
      </Container>
    </Form>
  );
}

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Form',
  states: showInRoom(480, {
    // The sample's defaults alone. The state with an error passes a link inside the text, since an
    // error may be any content. The last state skips the sample: without header and children, the
    // form leaves out their wrappers and keeps the footer.
    Plain: () => <GatewayForm />,
    'With an error and secondary actions': () => (
      <GatewayForm
        errorText={
          <>
            The gateway didn't answer. <Link href="#help">How to bring it online</Link>
          </>
        }
        secondaryActions={<Button iconName="download">Save as a draft</Button>}
      />
    ),
    'Actions alone': () => <Form actions={actions} />,
  }),
};

export default entry;
