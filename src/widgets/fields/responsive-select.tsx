import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ComponentEvent } from '#src/kit/core/events/component-event';
import { isOptionGroup, type SelectOption } from '#src/kit/forms/choosing/options/option-model';
import { Select, type SelectProps } from '#src/kit/forms/choosing/select/select';
import { useIsMobile } from '#src/store/use-is-mobile';
import { MobileSelect } from './mobile-select';

export interface ResponsiveSelectProps<Option extends SelectOption> extends SelectProps<Option> {
  /** False keeps the kit's select on a phone too. */
  responsive?: boolean;
  /** What a phone shows in place of the placeholder while the control is disabled. */
  na?: string;
}

/**
 * The kit's select; on a phone a large button that opens a sheet of the options. It shows what the user chose
 * until the owner gives it another selection, and only what is among its options.
 */
export function ResponsiveSelect<Option extends SelectOption = SelectOption>({
  responsive = true,
  na,
  ...props
}: ResponsiveSelectProps<Option>) {
  const { options, disabled, onChange } = props;
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const given = props.selectedOption?.value;
  const [kept, setKept] = useState({ given, value: given });
  if (kept.given !== given) setKept({ given, value: given });

  const listedOption = useMemo(
    () =>
      options
        ?.flatMap((option) => (isOptionGroup(option) ? option.options : [option]))
        .find(({ value }) => value === kept.value),
    [options, kept.value],
  );
  // An owner that filters hands over only some of its options.
  const selectedOption =
    listedOption ?? (props.filteringType === 'manual' ? props.selectedOption : undefined) ?? undefined;

  function choose(option: Option) {
    if (disabled) return;
    setKept({ given, value: option.value });
    onChange?.(new ComponentEvent({ selectedOption: option }));
  }

  return isMobile && responsive ? (
    <MobileSelect {...props} na={na} selectedOption={selectedOption} onChoose={choose} />
  ) : (
    <Select
      filteringClearAriaLabel={t('common.clear_search')}
      noMatch={props.filteringType && t('common.no_match_title')}
      {...props}
      selectedOption={selectedOption}
      onChange={({ detail }) => choose(detail.selectedOption)}
    />
  );
}
