/*
 * Shows the modal in the gallery, in its four sizes and with long, nested, self-focusing and
 * unpadded content. Most states are components made by openWithButton, which keeps the open state
 * beside a button that carries the dialog's header; one state keeps its own. The ways to dismiss a
 * dialog all end in setting that state, and only then does it hide.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { FormField } from '#src/kit/forms/field/form-field';
import { Checkbox } from '#src/kit/forms/switches/checkbox/checkbox';
import { Input } from '#src/kit/forms/text/input/input';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import { Button } from '../../buttons/button/button';
import { Modal, type ModalProps } from './modal';

/**
 * Returns a component, not an element, so each use of the result has its own open state. The
 * footer prop serves as the label of the primary button; without it there is no row of buttons,
 * and only the dialog's own ways to dismiss remain.
 */
function openWithButton(props: Omit<ModalProps, 'visible'>) {
  return () => {
    const [isOpen, setOpen] = useState(false);
    const close = () => setOpen(false);
    return (
      <>
        <Button onClick={() => setOpen(true)}>{props.header}</Button>
        <Modal
          {...props}
          visible={isOpen}
          closeAriaLabel="Close"
          onDismiss={close}
          footer={
            props.footer && (
              <div style={{ display: 'flex', justifyContent: 'flex-end', gap: 8 }}>
                <Button variant="link" onClick={close}>
                  Cancel
                </Button>
                <Button variant="primary" onClick={close}>
                  {props.footer}
                </Button>
              </div>
            )
          }
        />
      </>
    );
  };
}

const question = 'Its sensors stop measuring. The measurements taken so far are kept for two years.';
const form = (
  <InternalSpaceBetween size="l">
    <FormField label="Name" constraintText="At most 100 characters.">
      <Input value="Cooling water pump" />
    </FormField>
    <Checkbox checked>Keep the old name in reports</Checkbox>
  </InternalSpaceBetween>
);
/**
 * Made once at module level: a component created anew on each render would be mounted again and
 * lose its open state.
 */
const History = openWithButton({ size: 'small', header: 'Show its history', children: question });
/**
 * Thirty paragraphs make the dialog long enough to scroll while its footer stays in view.
 */
const paragraphs = Array.from({ length: 30 }, (_, index) => (
  // biome-ignore lint/suspicious/noArrayIndexKey: they never change.
  <p key={index}>{question}</p>
));

const entry: GalleryEntry = {
  family: 'Panels',
  title: 'Modal',
  states: {
    Small: openWithButton({
      size: 'small',
      header: 'Delete the asset?',
      footer: 'Delete',
      children: question,
    }),
    Medium: openWithButton({ header: 'Rename the asset', footer: 'Rename', children: form }),
    Large: openWithButton({ size: 'large', header: 'Compare measurements', children: question }),
    'As wide as the page': openWithButton({ size: 'max', header: 'Show the site plan', children: question }),
    'Long content': openWithButton({ header: 'Terms of use', footer: 'Accept', children: paragraphs }),
    'With a dialog of its own': openWithButton({
      header: 'Replace the sensor',
      footer: 'Replace',
      children: <History />,
    }),
    'With a field that takes the focus': () => {
      // The field is mounted only while the dialog is open, so autoFocus applies at each opening;
      // a field mounted in a hidden dialog would have used it up beforehand.
      const [isOpen, setOpen] = useState(false);
      return (
        <>
          <Button onClick={() => setOpen(true)}>Name the sensor</Button>
          <Modal
            visible={isOpen}
            header="Name the sensor"
            closeAriaLabel="Close"
            onDismiss={() => setOpen(false)}
          >
            {isOpen && <Input ariaLabel="Name" value="Drive end" autoFocus onChange={() => {}} />}
          </Modal>
        </>
      );
    },
    'Without paddings': openWithButton({
      header: 'Show the picture',
      disableContentPaddings: true,
      children: <div style={{ blockSize: 240, background: 'var(--kelvraui-color-background-selected)' }} />,
    }),
  },
};

export default entry;
