/*
 * Edits a working copy of the tokens at one place of the query and hands it over in one piece.
 * Rows are changed, added, removed, released from the group or captured from the standalone tokens
 * in local state, and submitting passes on the rows together with the released ones. The copy is
 * taken from the props at mount, so each opening needs a newly mounted editor. When the tokens
 * that the copy relies on change in the query, the editor dismisses itself.
 */
import { useEffect, useState } from 'react';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { InternalButtonDropdown } from '#src/kit/display/buttons/button-dropdown/internal-button-dropdown';
import { useTokenFocus } from '#src/kit/forms/choosing/tokens/use-token-focus';
import { type InternalToken, isSameToken } from '../query/filter-model';
import {
  type EditorFieldProps,
  getAllowedOperators,
  OperatorField,
  PropertyField,
  ValueField,
} from './editor-fields';
import styles from './token-editor.module.css';
import { TokenEditorFields } from './token-editor-fields';

interface TokenEditorProps extends Omit<EditorFieldProps, 'token'> {
  /** Those at the edited place of the query. */
  tokens: readonly InternalToken[];
  /** The query's other tokens outside groups, which this one can take in. */
  standaloneTokens: readonly InternalToken[];
  /** Nothing reaches the query before. */
  onSubmit: (tokens: readonly InternalToken[], released: readonly InternalToken[]) => void;
  onDismiss: () => void;
}

/** Changes a token row by row, and makes a group of it. It exists while it is open. */
export function TokenEditor({ tokens, standaloneTokens, onSubmit, onDismiss, ...props }: TokenEditorProps) {
  const { i18nStrings: texts, filteringProperties, freeTextFiltering, supportsGroups } = props;
  const formId = usePrefixedId('token-editor');
  // The tokens as they were at mount, never updated. They tell which rows are untouched and
  // whether the query has moved on.
  const [opened] = useState(tokens);
  // Untouched rows are recognized by identity. A changed row is a new object, for which `indexOf`
  // gives -1; `tokens[-1]` is undefined, and so the row itself is kept.
  const [edited, setRows] = useState(tokens);
  // A row that wasn't touched gets its property when the owner has loaded that, which the editor itself may cause.
  const rows = edited.map((row) => tokens[opened.indexOf(row)] ?? row);
  // They were in the group, and become tokens of their own.
  const [released, setReleased] = useState<readonly InternalToken[]>([]);

  // The rows go back to the places that they come from, where the owner may have put other conditions meanwhile.
  const [captured, setCaptured] = useState<readonly InternalToken[]>([]);
  const isOutdated =
    tokens.length !== opened.length ||
    opened.some((token, index) => !isSameToken(token, tokens[index])) ||
    captured.some((token) => !standaloneTokens.some((other) => isSameToken(token, other)));
  // It runs after each render, so any change of the props is noticed. Dismissing is left to an
  // effect because it calls the owner, whose state must not be set while this component renders.
  useEffect(() => {
    if (isOutdated) onDismiss();
  });

  const [focusRef, setNextFocusIndex] = useTokenFocus({
    listItemSelector: `.${styles.row}`,
    fallbackSelector: `.${styles['add-actions']}`,
  });

  // Builds on `rows` rather than `edited`, so that a property loaded meanwhile is carried over
  // into the state.
  const changeRow = (index: number, change: Partial<InternalToken>) =>
    setRows(rows.map((row, other) => (other === index ? { ...row, ...change } : row)));
  function addRow(row: InternalToken) {
    setRows([...rows, row]);
    // `rows` is still the array from before the addition, so its length is the new row's index: 2
    // where there were two rows.
    setNextFocusIndex(rows.length);
  }
  function removeRow(index: number) {
    setRows(rows.filter((_, other) => other !== index));
    // After the removal this index belongs to the row that followed, if there was one.
    setNextFocusIndex(index);
  }
  function releaseRow(index: number) {
    const row = rows[index];
    // One that was taken from the query only stays there.
    if (row && row.standaloneIndex === undefined) setReleased([...released, row]);
    removeRow(index);
  }
  function chooseProperty(index: number, { operator }: InternalToken, propertyKey: string) {
    const property = filteringProperties.find((candidate) => candidate.propertyKey === propertyKey) ?? null;
    const allowed = getAllowedOperators(property, freeTextFiltering);
    // The operator stays where the new property allows it. With ">" chosen and "=" and "!="
    // allowed, it becomes "="; with none allowed, the old one is kept. The value is reset, since
    // it was chosen for the former property.
    const [first = operator] = allowed;
    changeRow(index, { property, operator: allowed.includes(operator) ? operator : first, value: null });
  }

  // Standalone tokens are told apart by their index rather than their content. A captured row
  // keeps its index when it is edited, so its token isn't offered a second time.
  const taken = new Set(rows.map(({ standaloneIndex }) => standaloneIndex));
  const capturable = [
    ...standaloneTokens.filter(({ standaloneIndex }) => !taken.has(standaloneIndex)),
    ...released,
  ];
  // The id is a position in `capturable`, where released tokens follow the standalone ones: with
  // three standalone tokens on offer, "3" is the first released one.
  function capture(id: string) {
    const token = capturable[Number(id)];
    if (!token) return;
    // A released token that comes back must leave that list, or it would be submitted both as a
    // row and as a token of its own.
    if (released.includes(token)) setReleased(released.filter((other) => other !== token));
    else setCaptured([...captured, token]);
    addRow(token);
  }

  return (
    <div ref={focusRef} className={styles.editor}>
      <TokenEditorFields
        id={formId}
        tokens={rows}
        supportsGroups={supportsGroups}
        i18nStrings={texts}
        onRemove={removeRow}
        onRemoveFromGroup={releaseRow}
        onSubmit={() => onSubmit(rows, released)}
        renderProperty={(token, index) => (
          <PropertyField {...props} token={token} onChange={(key) => chooseProperty(index, token, key)} />
        )}
        renderOperator={(token, index) => (
          <OperatorField {...props} token={token} onChange={(operator) => changeRow(index, { operator })} />
        )}
        renderValue={(token, index) => (
          <ValueField {...props} token={token} onChange={(value) => changeRow(index, { value })} />
        )}
      />
      {supportsGroups && (
        <InternalButtonDropdown
          className={styles['add-actions']}
          variant="normal"
          ariaLabel={texts.tokenEditorAddTokenActionsAriaLabel}
          items={capturable.map((token, index) => ({
            id: String(index),
            text: texts.tokenEditorAddExistingTokenLabel(token),
            ariaLabel: texts.tokenEditorAddExistingTokenAriaLabel(token),
          }))}
          onItemClick={({ detail }) => capture(detail.id)}
          disabled={capturable.length === 0}
          showMainActionOnly={capturable.length === 0}
          mainAction={{
            text: texts.tokenEditorAddNewTokenLabel,
            // A new row has no property and so counts as free text until one is chosen.
            onClick: () => addRow({ property: null, operator: ':', value: null }),
          }}
        />
      )}
      <div className={styles.actions}>
        <InternalButton variant="link" formAction="none" analyticsAction="editCancel" onClick={onDismiss}>
          {texts.cancelActionText}
        </InternalButton>
        <InternalButton form={formId} analyticsAction="editConfirm">
          {texts.applyActionText}
        </InternalButton>
      </div>
    </div>
  );
}
