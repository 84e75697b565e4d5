import { type ComponentType, type ReactElement, type RefObject, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import type { IconName } from '#src/kit/display/icon/icon';
import { getHistory } from '#src/routing/hash-history';
import { useLocation } from '#src/routing/use-location';
import { useIsMobile } from '#src/store/use-is-mobile';
import { OptionsSheet, type SheetOption } from '../dialogs/options-sheet';
import { Icon } from '../kit-wrappers/icon';
import { useFocusReturn } from '../use-focus-return';
import { actionMenuHash, pushActionMenuHash } from './action-menu-hash';
import styles from './actions-menu.module.css';
import { AppButton } from './app-button';
import { UnstyledInlineButton } from './plain-buttons';

/** The dialog of an action, complete but for the way to close it. */
export type ActionModalEntry = (onDismiss: () => void) => ReactElement;

export function actionModalDefinition<Props extends object>({
  ActionModal,
  props,
}: {
  ActionModal: ComponentType<Props & { onDismiss: () => void }>;
  props: Props;
}): ActionModalEntry {
  return (onDismiss) => <ActionModal {...props} onDismiss={onDismiss} />;
}

interface ActionsMenuProps {
  options: SheetOption[];
  /** Of the item that the actions are for. */
  id: string;
  ariaLabel?: string;
  disabled?: boolean;
  /** "overflow" opens the actions from three dots; "hidden" leaves that to the row around it. */
  variant?: 'hidden' | 'overflow';
  /** On a phone shows this icon in place of the word "Actions". */
  iconName?: IconName;
  /** By the option's value. */
  actionModals?: Partial<Record<string, ActionModalEntry>>;
  /** The open dialog is rendered elsewhere on the page. */
  noModal?: boolean;
  onClickActions?: Partial<Record<string, () => void>>;
}

/**
 * What can be done with one item: a row of buttons, or on a phone a sheet of options. The address names the
 * action whose dialog is open, and the item.
 */
export function ActionsMenu({
  options,
  id,
  ariaLabel,
  disabled = false,
  variant,
  iconName,
  actionModals = {},
  noModal = false,
  onClickActions = {},
}: ActionsMenuProps) {
  const isMobile = useIsMobile();
  const { hash } = useLocation();
  const [isSheetOpen, setSheetOpen] = useState(false);
  const trigger = useRef<Focusable>(null);

  const openOption = options.find(({ value }) => actionMenuHash(value, id) === hash);
  const openModal = openOption && actionModals[openOption.value];
  // The dialog was opened from the sheet, which has gone before it.
  useFocusReturn(Boolean(openModal), trigger);

  function choose({ value }: SheetOption) {
    if (actionModals[value]) pushActionMenuHash({ optionValue: value, actionsButtonId: id });
    onClickActions[value]?.();
  }
  function closeModal() {
    const { location, push } = getHistory();
    // The success may have led elsewhere already.
    if (location.hash === hash) push(location.pathname);
  }

  return (
    <>
      {!noModal && openModal?.(closeModal)}
      {!openModal && isSheetOpen && (
        <OptionsSheet options={options} setSelectedOption={choose} setShowOptions={setSheetOpen} />
      )}
      {variant || isMobile ? (
        variant !== 'hidden' && (
          <SheetTrigger
            ref={trigger}
            isOverflow={variant === 'overflow'}
            iconName={iconName}
            ariaLabel={ariaLabel}
            disabled={disabled}
            isSheetOpen={isSheetOpen}
            onClick={() => setSheetOpen(true)}
          />
        )
      ) : (
        <div className={styles.row}>
          {options.map((option) => (
            <AppButton
              key={option.value}
              data-cy={option.value}
              disabled={disabled}
              onClick={() => choose(option)}
            >
              {option.label}
            </AppButton>
          ))}
        </div>
      )}
    </>
  );
}

interface SheetTriggerProps {
  ref: RefObject<Focusable | null>;
  isOverflow: boolean;
  iconName?: IconName;
  ariaLabel?: string;
  disabled: boolean;
  isSheetOpen: boolean;
  onClick: () => void;
}

function SheetTrigger({ ref, isOverflow, iconName, isSheetOpen, ...props }: SheetTriggerProps) {
  const { t } = useTranslation();
  if (isOverflow) {
    return (
      <UnstyledInlineButton
        ref={(element) => {
          ref.current = element;
        }}
        className={styles.overflow}
        aria-label={t('common.options')}
        data-cy="actions"
        onClick={props.onClick}
      >
        <Icon name="ellipsis" />
      </UnstyledInlineButton>
    );
  }
  if (iconName) {
    return <AppButton {...props} ref={ref} variant="icon" iconName={iconName} data-cy="actions" />;
  }
  return (
    <AppButton
      {...props}
      ref={ref}
      iconName={isSheetOpen ? 'caret-up-filled' : 'caret-down-filled'}
      iconAlign="right"
      data-cy="actions"
    >
      {t('common.actions')}
    </AppButton>
  );
}
