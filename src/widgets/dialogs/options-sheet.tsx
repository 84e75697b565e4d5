import { clsx } from 'clsx';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { FocusTrap } from '#src/kit/core/focus/focus-trap';
import type { IconName } from '#src/kit/display/icon/icon';
import { focusElement } from '#src/platform/focus-element';
import { AppButton } from '../buttons/app-button';
import { UnstyledButton } from '../buttons/plain-buttons';
import { useDropdownDismiss } from '../header/use-dropdown-dismiss';
import { Icon } from '../kit-wrappers/icon';
import styles from './options-sheet.module.css';
import { Backdrop, OverlayPortal } from './overlay-portal';

export interface SheetOption {
  value: string;
  label?: string;
  /** The language of the label, where it isn't that of the page. */
  lang?: string;
  description?: string;
  /** Stands after the label. */
  iconName?: IconName;
  disabled?: boolean;
  /** False leaves the option out. */
  visible?: boolean;
  /** Draws a line under the option; in a group every option has one. */
  border?: boolean;
}

export interface SheetOptionGroup<Option extends SheetOption = SheetOption> {
  label?: string;
  options: readonly Option[];
}

interface OptionsSheetProps<Option extends SheetOption> {
  options?: readonly Option[];
  /** Takes the place of `options`. */
  optionGroups?: readonly SheetOptionGroup<Option>[];
  selectedOption?: SheetOption;
  setSelectedOption: (option: Option) => void;
  setShowOptions: (isShown: false) => void;
}

/** The phone's drop-down: options that slide up from the bottom, large enough for a thumb. */
export function OptionsSheet<Option extends SheetOption>({
  options = [],
  optionGroups,
  selectedOption,
  setSelectedOption,
  setShowOptions,
}: OptionsSheetProps<Option>) {
  const { t } = useTranslation();
  const firstOption = useRef<HTMLButtonElement>(null);
  const close = () => setShowOptions(false);
  useDropdownDismiss(true, close);
  useEffect(() => focusElement(firstOption.current), []);

  const groups = optionGroups ?? [{ label: '', options: options.filter(({ visible }) => visible !== false) }];
  return (
    <OverlayPortal>
      <Backdrop />
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the escape key and the close button do the same. */}
      <div
        className={styles.layer}
        role="dialog"
        aria-modal="true"
        aria-label={t('common.options')}
        data-cy="options-modal-container"
        onClick={close}
      >
        <FocusTrap className={styles.sheet}>
          <AppButton
            variant="icon"
            iconName="close"
            className={styles.close}
            ariaLabel={t('common.close')}
            onClick={close}
          />
          <div className={styles.list}>
            {groups.map((group, groupIndex) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: groups may have equal labels.
              <div key={groupIndex}>
                {group.label && (
                  // biome-ignore lint/a11y: it only keeps the tap from closing the sheet.
                  <div className={styles.label} onClick={(event) => event.stopPropagation()}>
                    {group.label}
                  </div>
                )}
                {group.options.map((option, index) => (
                  <UnstyledButton
                    key={option.value}
                    ref={index === 0 ? firstOption : undefined}
                    className={clsx(
                      styles.option,
                      option.value === selectedOption?.value && styles.selected,
                      (optionGroups || option.border) && styles.underlined,
                    )}
                    lang={option.lang}
                    data-cy={`select-option-${option.value}`}
                    aria-current={option.value === selectedOption?.value || undefined}
                    aria-disabled={option.disabled}
                    onClick={(event) =>
                      option.disabled ? event.stopPropagation() : setSelectedOption(option)
                    }
                  >
                    {option.label || option.value}
                    {option.iconName && <Icon name={option.iconName} className={styles.icon} />}
                    {option.description && <div className={styles.description}>{option.description}</div>}
                  </UnstyledButton>
                ))}
              </div>
            ))}
          </div>
        </FocusTrap>
      </div>
    </OverlayPortal>
  );
}
