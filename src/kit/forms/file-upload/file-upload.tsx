/*
 * Lets the user pick or drop files and shows them as removable tokens. The files belong to the
 * owner: adding and removing only emit the complete new list, and the display follows once that
 * list comes back as value. While files are dragged over the page, a dropzone stands in for the
 * input, and both hand their files to the same function. Error, warning and constraint texts are
 * linked to the input by ids, and the focus is steered after a removal.
 */
import { type ReactNode, type Ref, useRef } from 'react';
import { type FormFieldControl, useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { type Focusable, useFocusForwarding, useMergeRefs } from '#src/kit/core/hooks/use-refs';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import { Token } from '../choosing/tokens/token';
import { TOKEN_ROW_SELECTOR, TOKEN_TOGGLE_SELECTOR, TokenList } from '../choosing/tokens/token-list';
import { useTokenFocus } from '../choosing/tokens/use-token-focus';
import { FormFieldHints } from '../field/form-field-hints';
import { FileDropzone, useFilesDragged } from './file-dropzone';
import { FILE_INPUT_SELECTOR, FileInput } from './file-input';
import { type FileDisplay, FileOption } from './file-option';
import styles from './file-upload.module.css';

export interface FileUploadTexts {
  uploadButtonText: (multiple: boolean) => string;
  dropzoneText: (multiple: boolean) => string;
  /**
   * Gets the place counted from 0, so a label that numbers files for people has to add 1.
   */
  removeFileAriaLabel: (fileIndex: number) => string;
  errorIconAriaLabel?: string;
  warningIconAriaLabel?: string;
  limitShowFewer?: string;
  limitShowMore?: string;
  /**
   * Without these two, FileOption uses its own formats.
   */
  formatFileSize?: (bytes: number) => string;
  formatFileLastModified?: (date: Date) => string;
}

/**
 * The plain warning flag is left out, as warnings come in as text here.
 */
export interface FileUploadProps extends RootProps, FileDisplay, Omit<FormFieldControl, 'warning'> {
  ref?: Ref<Focusable>;
  /** The owner keeps the files, and sends them. */
  value: readonly File[];
  /** Adds to the files instead of replacing the one. */
  multiple?: boolean;
  /** The types that the file chooser offers, as in a native input. */
  accept?: string;
  /**
   * Passed on to the input. Nothing here checks that a file was chosen.
   */
  ariaRequired?: boolean;
  /** How many files are shown until the user asks for all. */
  tokenLimit?: number;
  /**
   * Stays visible to the input's description next to an error or a warning.
   */
  constraintText?: ReactNode;
  errorText?: ReactNode;
  /** Shown only without an error. */
  warningText?: ReactNode;
  /** Of each file, by its place. */
  fileErrors?: readonly ReactNode[];
  /**
   * Matched by place like the errors, so the owner has to shift both lists when a file goes. An
   * empty entry means no message.
   */
  fileWarnings?: readonly ReactNode[];
  i18nStrings: FileUploadTexts;
  /**
   * Carries the whole list after the change, not just what was added or removed.
   */
  onChange?: ComponentEventHandler<{ value: readonly File[] }>;
}

/** Takes files from the platform's chooser or from a drop on the page, and lists them. */
export function FileUpload(props: FileUploadProps) {
  // Names the props that are registered. Files and texts are not among them.
  const { multiple, showFileLastModified, showFileSize, showFileThumbnail, tokenLimit } = props;
  const registration = useComponentRegistration('FileUpload', {
    props: { multiple, showFileLastModified, showFileSize, showFileThumbnail, tokenLimit },
  });
  return <InternalFileUpload {...getExternalProps(props)} {...registration} />;
}
setDisplayName(FileUpload, 'FileUpload');

function InternalFileUpload({
  ref,
  value,
  multiple = false,
  errorText,
  warningText,
  constraintText,
  i18nStrings,
  ...props
}: FileUploadProps & InternalRootProps) {
  // Empty during a drag, when the dropzone has taken the place of the input.
  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  const areFilesDragged = useFilesDragged();
  // After a removal the focus is looked for among the rows of the list, and at the file input when
  // no file is left.
  const [focusRef, setNextFocusIndex] = useTokenFocus({
    listItemSelector: TOKEN_ROW_SELECTOR,
    showMoreSelector: TOKEN_TOGGLE_SELECTOR,
    fallbackSelector: FILE_INPUT_SELECTOR,
  });

  const field = useFormFieldContext(props);
  // The ids go both to the hints, which carry them, and to the input, which refers to them. An id
  // is referred to just while its text is shown, so the description never points to nothing.
  const errorId = usePrefixedId('error-');
  const warningId = usePrefixedId('warning-');
  const constraintId = usePrefixedId('constraint-text-');
  const { errorIconAriaLabel, warningIconAriaLabel } = i18nStrings;

  // With a in the list, dropping b and c gives a, b, c for a multiple upload and b for a single
  // one. An empty choice reports the present files again, in a fresh array. Duplicates are kept.
  function addFiles(files: readonly File[]) {
    const replacement = files.length > 0 ? files.slice(0, 1) : [...value];
    emitEvent(props.onChange, { value: multiple ? [...value, ...files] : replacement });
  }
  // Goes by place and not by file, so that of two equal files just the chosen one disappears.
  function removeFile(index: number) {
    emitEvent(props.onChange, { value: value.filter((_, place) => place !== index) });
    // The file after the removed one moves up to this same index, so the index names the next file
    // to focus. The list may change later, when the owner answers.
    setNextFocusIndex(index);
  }
  // Serves the single token and the list alike. The index ties a file to its messages, its label
  // and its removal, so it must be the place in value.
  const renderFile = (file: File, index: number) => (
    <Token
      ariaLabel={file.name}
      dismissLabel={i18nStrings.removeFileAriaLabel(index)}
      onDismiss={() => removeFile(index)}
      errorText={props.fileErrors?.[index]}
      warningText={props.fileWarnings?.[index]}
      errorIconAriaLabel={errorIconAriaLabel}
      warningIconAriaLabel={warningIconAriaLabel}
      data-index={index}
    >
      <FileOption
        file={file}
        showFileSize={props.showFileSize}
        showFileLastModified={props.showFileLastModified}
        showFileThumbnail={props.showFileThumbnail}
        i18nStrings={i18nStrings}
      />
    </Token>
  );

  // The own description and invalid state come after the field's props, because they extend what
  // the field says and would otherwise be overwritten. A warning is left out of the description
  // next to an error. One file with an error is enough to make the input invalid, while null
  // entries don't count. Without multiple, only the first file is drawn, even if the owner passes
  // more.
  return (
    <InternalSpaceBetween
      {...pickRootProps(props)}
      __internalRootRef={useMergeRefs(focusRef, props.__internalRootRef)}
      direction="vertical"
      size="xs"
    >
      <div>
        {areFilesDragged ? (
          <FileDropzone onFiles={addFiles}>{i18nStrings.dropzoneText(multiple)}</FileDropzone>
        ) : (
          <FileInput
            ref={input}
            {...field}
            ariaDescribedby={joinStrings(
              field.ariaDescribedby,
              errorText ? errorId : undefined,
              warningText && !errorText ? warningId : undefined,
              constraintText ? constraintId : undefined,
            )}
            invalid={Boolean(field.invalid || errorText || props.fileErrors?.some(Boolean))}
            multiple={multiple}
            accept={props.accept}
            ariaRequired={props.ariaRequired}
            buttonText={i18nStrings.uploadButtonText(multiple)}
            onFiles={addFiles}
          />
        )}
        <div className={styles.hints}>
          <FormFieldHints
            {...{ errorText, warningText, constraintText, i18nStrings, errorId, warningId, constraintId }}
          />
        </div>
      </div>
      {!multiple && value[0] && renderFile(value[0], 0)}
      {multiple && value.length > 0 && (
        <TokenList
          items={value}
          alignment="vertical"
          limit={props.tokenLimit}
          i18nStrings={i18nStrings}
          renderItem={renderFile}
        />
      )}
    </InternalSpaceBetween>
  );
}
