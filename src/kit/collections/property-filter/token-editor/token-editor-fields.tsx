/*
 * Lays out the rows of the token editor as a form. One list of three columns supplies both the
 * headings and the fields, which lets a field refer to its heading by id. What stands in a field
 * comes from the render functions, and actions on a row go back to the owner with the row's index,
 * so no token is kept here. In the narrow layout the fields carry their own labels and the common
 * headings are left out.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { FormFieldContext } from '#src/kit/core/contexts/form-field';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import { InternalButtonDropdown } from '#src/kit/display/buttons/button-dropdown/internal-button-dropdown';
import { InternalFormField } from '#src/kit/forms/field/form-field';
import { InnerForm } from '#src/kit/forms/form/inner-form';
import type { PropertyFilterI18n } from '../property-filter-texts';
import type { InternalToken } from '../query/filter-model';
import styles from './token-editor.module.css';

type RenderField = (token: InternalToken, index: number) => ReactNode;

interface TokenEditorFieldsProps {
  /**
   * The button that submits the form stands outside it in TokenEditor and refers to it by this id.
   */
  id: string;
  tokens: readonly InternalToken[];
  supportsGroups: boolean;
  onRemove: (index: number) => void;
  /**
   * Unlike `onRemove`, this keeps the condition: TokenEditor lets it go on as a token of its own.
   */
  onRemoveFromGroup: (index: number) => void;
  onSubmit: () => void;
  renderProperty: RenderField;
  renderOperator: RenderField;
  renderValue: RenderField;
  i18nStrings: PropertyFilterI18n;
}

/** A row of fields for each token, under common headings where there is room for them. */
export function TokenEditorFields({
  tokens,
  supportsGroups,
  i18nStrings: texts,
  ...props
}: TokenEditorFieldsProps) {
  // Without groups the narrow layout is used on every viewport. The hook has to come first,
  // because `||` would skip it after a true operand, and hooks must run in each render.
  const isNarrow = useMobileViewport() || !supportsGroups;
  const headingId = usePrefixedId('token-editor-heading');
  const columns = [
    { id: `${headingId}-property`, label: texts.propertyText, render: props.renderProperty },
    { id: `${headingId}-operator`, label: texts.operatorText, render: props.renderOperator },
    { id: `${headingId}-value`, label: texts.valueText, render: props.renderValue },
  ];

  return (
    <InnerForm
      id={props.id}
      className={clsx(styles.fields, isNarrow && styles.narrow)}
      onSubmit={props.onSubmit}
    >
      {!isNarrow && (
        <div className={styles.headings}>
          {columns.map(({ id, label }) => (
            <div key={id} id={id}>
              {label}
            </div>
          ))}
          <div />
        </div>
      )}
      {tokens.map((token, index) => (
        // biome-ignore lint/a11y/useSemanticElements: a fieldset can't take its fields into the columns.
        <div
          // biome-ignore lint/suspicious/noArrayIndexKey: tokens have no identity but their place.
          key={index}
          role="group"
          aria-label={texts.formatToken(token).formattedText}
          className={styles.row}
        >
          {columns.map(({ id, label, render }) => (
            <TokenEditorField key={id} isNarrow={isNarrow} label={label} labelId={id} index={index}>
              {render(token, index)}
            </TokenEditorField>
          ))}
          {supportsGroups && (
            <TokenEditorRemoveActions
              isNarrow={isNarrow}
              ariaLabel={texts.tokenEditorTokenActionsAriaLabel(token)}
              mainActionAriaLabel={texts.tokenEditorTokenRemoveAriaLabel(token)}
              disabled={tokens.length === 1}
              items={[
                {
                  id: 'remove',
                  text: texts.tokenEditorTokenRemoveLabel,
                  disabled: token.standaloneIndex !== undefined,
                },
                { id: 'remove-from-group', text: texts.tokenEditorTokenRemoveFromGroupLabel },
              ]}
              onItemClick={(id) => (id === 'remove' ? props.onRemove : props.onRemoveFromGroup)(index)}
            />
          )}
        </div>
      ))}
    </InnerForm>
  );
}

interface TokenEditorFieldProps {
  isNarrow: boolean;
  label: string | undefined;
  /** The heading that names the field where it has no label of its own. */
  labelId: string;
  index: number;
  children: ReactNode;
}

/**
 * Headings exist only in the wide layout, so only there is the field named through
 * `ariaLabelledby`. In the narrow layout the empty context keeps it from pointing to an element
 * that isn't rendered, and the visible label takes over.
 */
function TokenEditorField({ isNarrow, label, labelId, index, children }: TokenEditorFieldProps) {
  return (
    <FormFieldContext value={isNarrow ? {} : { ariaLabelledby: labelId }}>
      <InternalFormField stretch label={isNarrow && label} data-testindex={index}>
        {children}
      </InternalFormField>
    </FormFieldContext>
  );
}

interface TokenEditorRemoveActionsProps {
  isNarrow: boolean;
  ariaLabel: string;
  mainActionAriaLabel: string;
  /**
   * TokenEditorFields sets this while a single row is left, so that the editor can't be emptied.
   */
  disabled: boolean;
  /**
   * The order matters: in the narrow layout the first item becomes the main button, and the others
   * go into its menu.
   */
  items: ReadonlyArray<{ id: string; text: string | undefined; disabled?: boolean }>;
  onItemClick: (id: string) => void;
}

function TokenEditorRemoveActions({
  isNarrow,
  mainActionAriaLabel,
  items,
  onItemClick,
  ...props
}: TokenEditorRemoveActionsProps) {
  const [main, ...others] = items;
  const menu = {
    ...props,
    // Unpacks the event, so that the menu reports a plain id just as the main action does.
    onItemClick: ({ detail }: { detail: { id: string } }) => onItemClick(detail.id),
  };
  // The wide layout keeps all items behind one icon, and so does an empty list, which has no item
  // for the main button. With "remove" and "remove-from-group", the narrow layout shows a button
  // for the first and a menu with the second.
  if (!isNarrow || !main) return <InternalButtonDropdown {...menu} variant="icon" items={items} />;
  return (
    <InternalButtonDropdown
      {...menu}
      variant="normal"
      items={others}
      mainAction={{
        text: main.text,
        ariaLabel: mainActionAriaLabel,
        disabled: props.disabled,
        onClick: () => onItemClick(main.id),
      }}
    />
  );
}
