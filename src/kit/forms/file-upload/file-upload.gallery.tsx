/*
 * Shows the upload in the gallery in its main states: empty, filled, shortened, with messages and
 * during a drag. The sample files are built in memory, so that sizes, dates and the thumbnail come
 * from real File objects. Each state but the last is a small component with its own list of files,
 * so choosing and removing work there too.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { FormField } from '../field/form-field';
import { FileDropzone } from './file-dropzone';
import { FileUpload, type FileUploadProps, type FileUploadTexts } from './file-upload';

/**
 * The index counts from 0, and people count from 1, hence the addition.
 */
const texts: FileUploadTexts = {
  uploadButtonText: (multiple) => (multiple ? 'Choose files' : 'Choose file'),
  dropzoneText: (multiple) => (multiple ? 'Drop the files here' : 'Drop the file here'),
  removeFileAriaLabel: (index) => `Remove file ${index + 1}`,
  errorIconAriaLabel: 'Error',
  warningIconAriaLabel: 'Warning',
  limitShowFewer: 'Show fewer',
  limitShowMore: 'Show more',
};

/**
 * Given in local time and formatted in local time, so it reads 14:05 in every time zone.
 */
const lastModified = new Date(2024, 1, 3, 14, 5).getTime();
/**
 * The thumbnail needs content that the browser can really draw, unlike the other samples, which
 * are filled with one letter.
 */
const picture =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 12 9"><path fill="#0073bb" d="M0 0h12v9H0z"/><circle cx="6" cy="4.5" r="3" fill="#f1faff"/></svg>';
const photo = new File([picture], 'Bearing, drive side.svg', { type: 'image/svg+xml', lastModified });
/**
 * The length of the content is the size shown: 48,200 bytes read 48.20 KB. The name has no spaces,
 * so it offers few places to break a line.
 */
const report = new File(['x'.repeat(48_200)], 'Feedwater_pump_vibration_report_2024_after_alignment.pdf', {
  type: 'application/pdf',
  lastModified,
});
/**
 * 900 bytes read 0.90 KB. As the type is no image, there is no thumbnail although the states ask
 * for one.
 */
const log = new File(['x'.repeat(900)], 'readings.csv', { type: 'text/csv', lastModified });

/**
 * Returns a component, which is why it may use state. Props of a state come after the display
 * defaults and can switch them off, but value and onChange come last and stay tied to the state.
 */
const show = (props: Partial<FileUploadProps>) => () => {
  const [files, setFiles] = useState(props.value ?? []);
  return (
    <FormField label="Attachments">
      <FileUpload
        i18nStrings={texts}
        showFileSize
        showFileLastModified
        showFileThumbnail
        {...props}
        value={files}
        onChange={({ detail }) => setFiles(detail.value)}
      />
    </FormField>
  );
};

/**
 * Messages of files go by place: the first file gets the error, and null skips it in the warnings,
 * so the second gets the warning. With three files and a limit of 2, one stays behind the toggle.
 */
const entry: GalleryEntry = {
  family: 'Forms',
  title: 'File upload',
  states: showInRoom(420, {
    Empty: show({ constraintText: 'A picture or a document of 10 MB at most' }),
    'With a file': show({ value: [photo] }),
    'With files': show({ multiple: true, value: [photo, report, log], tokenLimit: 2 }),
    'Names only': show({
      multiple: true,
      value: [report, log],
      showFileSize: false,
      showFileLastModified: false,
    }),
    'With an error': show({
      multiple: true,
      value: [report, log],
      errorText: 'One file can’t be sent.',
      constraintText: 'Documents of 10 MB at most',
      fileErrors: ['This file is too large.'],
      fileWarnings: [null, 'A file of this name was sent before.'],
    }),
    'With a warning': show({ value: [log], warningText: 'The file replaces the one from yesterday.' }),
    'Files dragged over the page': () => <FileDropzone onFiles={() => {}}>Drop the files here</FileDropzone>,
  }),
};

export default entry;
