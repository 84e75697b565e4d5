/*
 * Renders a controlled search input for the list's header and for the bar pinned over it. The text
 * lives with the caller, so both fields show the same search.
 */
import { useTranslation } from 'react-i18next';
import type { InputProps } from '#src/kit/forms/text/input/input';
import { type EnterCandidate, isEnter } from '#src/shared/is-enter';
import { ResponsiveInput } from '../fields/responsive-input';
import styles from './mobile-list.module.css';

export interface Search {
  searchText: string;
  setSearchText: (text: string) => void;
}

interface SearchFieldProps extends Search, Pick<InputProps, 'placeholder' | 'onFocus' | 'onBlur'> {
  'data-cy'?: string;
}

export function SearchField({ searchText, setSearchText, placeholder, ...props }: SearchFieldProps) {
  const { t } = useTranslation();
  // Serves as hint and as accessible name, since the hint disappears once something is typed.
  const name = placeholder ?? t('common.search');
  return (
    <ResponsiveInput
      {...props}
      className={styles.field}
      type="search"
      value={searchText}
      placeholder={name}
      ariaLabel={name}
      clearAriaLabel={t('common.clear_search')}
      onChange={({ detail }) => setSearchText(detail.value)}
      onKeyDown={blurOnEnter}
    />
  );
}

/** Puts the phone's keyboard away, which covers what was found. */
function blurOnEnter({ detail }: { detail: EnterCandidate }) {
  // The field is found by its focus; the type check keeps `blur` to inputs. The text stays, and
  // the blur reaches the caller's `onBlur`.
  const field = document.activeElement;
  if (isEnter(detail) && field instanceof HTMLInputElement) field.blur();
}
