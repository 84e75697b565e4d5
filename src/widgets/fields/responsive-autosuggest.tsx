/*
 * Chooses between two renderings of one field. With a fixed option on a phone it draws a plain
 * block and no input at all; otherwise it hands the props on to the kit's autosuggest, with extra
 * classes on a phone.
 */
import { clsx } from 'clsx';
import { pickRootProps } from '#src/kit/core/registration/root-props';
import { Autosuggest, type AutosuggestProps } from '#src/kit/forms/choosing/autosuggest/autosuggest';
import type { SelectOption } from '#src/kit/forms/choosing/options/option-model';
import { useIsMobile } from '#src/store/use-is-mobile';
import styles from './responsive-autosuggest.module.css';
import inputStyles from './responsive-input.module.css';

interface ResponsiveAutosuggestProps<Option extends SelectOption> extends AutosuggestProps<Option> {
  /** Fixes the field on this option, which a phone shows as a card. */
  shownOption?: { label?: string; description?: string };
}

/** The kit's autosuggest, larger on a phone. */
export function ResponsiveAutosuggest<Option extends SelectOption = SelectOption>({
  shownOption,
  ...props
}: ResponsiveAutosuggestProps<Option>) {
  const isMobile = useIsMobile();
  if (isMobile && shownOption) {
    return (
      <div {...pickRootProps(props)} className={clsx(props.className, styles.card)}>
        {shownOption.label}
        <div className={styles.description}>{shownOption.description}</div>
      </div>
    );
  }
  // The order matters: onChange stands after the spread, so that a fixed option overrides the
  // owner's handler. The option itself isn't handed on here, so the text in the input comes from
  // the owner's value.
  return (
    <Autosuggest
      {...props}
      className={clsx(props.className, isMobile && [inputStyles.mobile, styles.mobile])}
      onChange={shownOption ? undefined : props.onChange}
    />
  );
}
