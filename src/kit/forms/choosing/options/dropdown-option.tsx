/*
 * Draws an option as an icon beside its label line, description and tags, with the filter's text
 * marked in the texts. `DropdownOption` settles the label and root attributes, then leaves the
 * icon and both kinds of tags to small helpers that render nothing when they have nothing to show.
 * It holds no state, so the output follows from the props alone.
 */
import { clsx } from 'clsx';
import { pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import { InternalIcon } from '#src/kit/display/icon/icon';
import styles from './dropdown-option.module.css';
import { highlightMatches } from './highlight-matches';
import type { OptionDisplay } from './option-model';

interface DropdownOptionProps extends RootProps {
  /**
   * Null and undefined render nothing, so a caller needn't check for a missing option.
   */
  option: OptionDisplay | null | undefined;
  /** The filter's text, which is marked wherever it occurs. */
  highlightText?: string;
  /** Keeps each part on one line, for the trigger of a select. */
  triggerVariant?: boolean;
  isGroupOption?: boolean;
  /** False where the element around it tells its name and state. */
  isGenericGroup?: boolean;
}

/**
 * Built from the CSS module's class, so it keeps matching whatever name the build gives that
 * class.
 */
export const OPTION_LABEL_SELECTOR = `.${styles.label}`;

/** What an option looks like, in a list, a trigger or a token. */
export function DropdownOption({
  option,
  highlightText,
  triggerVariant = false,
  isGroupOption = false,
  isGenericGroup = true,
  ...props
}: DropdownOptionProps) {
  if (!option) return null;
  const { value, description, labelTag, tags, disabled, __labelPrefix } = option;
  // An empty label falls back to the value too, which `??` would not do.
  const label = option.label || value;
  return (
    <span
      {...pickRootProps(props)}
      className={clsx(
        props.className,
        styles.option,
        disabled && styles.disabled,
        isGroupOption && styles.parent,
        triggerVariant && styles['trigger-variant'],
      )}
      data-value={value}
      lang={option.lang}
      {...(isGenericGroup && { title: label, 'aria-disabled': disabled })}
    >
      <OptionIcon option={option} />
      <span className={styles.content}>
        <span className={styles['label-line']}>
          <span className={styles.label}>
            {__labelPrefix && <span className={styles['label-prefix']}>{__labelPrefix} </span>}
            {highlightMatches(label, highlightText)}
          </span>
          {labelTag && (
            <span className={styles['label-tag']}>{highlightMatches(labelTag, highlightText)}</span>
          )}
        </span>
        {description && (
          <span className={styles.description}>{highlightMatches(description, highlightText)}</span>
        )}
        <Tags tags={tags} highlightText={highlightText} />
        <FilteringTags filteringTags={option.filteringTags} highlightText={highlightText} />
      </span>
    </span>
  );
}

function OptionIcon({ option }: { option: OptionDisplay }) {
  const { iconName, iconUrl, iconSvg, iconAlt, __customIcon } = option;
  // Without this an option with no icon would still get an empty icon element.
  if (!__customIcon && !iconName && !iconUrl && !iconSvg) return null;
  // Big if there is a second line to stand beside, that is a description or at least one tag. An
  // empty `tags` array counts as none, and filtering tags don't affect the size.
  const size = option.description || option.tags?.length ? 'big' : 'normal';
  return (
    <span className={styles.icon}>
      {__customIcon || <InternalIcon name={iconName} url={iconUrl} svg={iconSvg} alt={iconAlt} size={size} />}
    </span>
  );
}

/** Shows why an option was found by a text that it doesn't show otherwise. */
function FilteringTags({
  filteringTags,
  highlightText,
}: Pick<OptionDisplay, 'filteringTags'> & { highlightText?: string }) {
  // With no filter text there is no match to explain, and an empty text would be included in every
  // tag.
  if (!highlightText) return null;
  // Ignores case, as the filter does: for "pu", the tags Pump and Fan leave only Pump. Without
  // filtering tags the result is undefined, which `Tags` accepts.
  const matching = filteringTags?.filter((tag) => tag.toLowerCase().includes(highlightText.toLowerCase()));
  return <Tags tags={matching} highlightText={highlightText} isGreyed />;
}

interface TagsProps {
  tags: readonly string[] | undefined;
  highlightText: string | undefined;
  isGreyed?: boolean;
}

/**
 * Used for both the option's own tags and the matching filtering tags; `isGreyed` marks the latter
 * as disabled.
 */
function Tags({ tags, highlightText, isGreyed }: TagsProps) {
  if (!tags?.length) return null;
  return (
    <span className={styles.tags}>
      {tags.map((tag, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: tags may repeat.
        <span key={index} aria-disabled={isGreyed}>
          {highlightMatches(tag, highlightText)}
        </span>
      ))}
    </span>
  );
}
