import { clsx } from 'clsx';
import { useTranslation } from 'react-i18next';
import scanPicture from '../pictures/scan-code.svg';
import styles from './nfc-search-icon-button.module.css';
import { UnstyledInlineButton } from './plain-buttons';

interface NfcSearchIconButtonProps {
  /** Only dims it: a tap may still have something to explain. */
  isDisabled?: boolean;
  /** For a scan that finds something other than a position. */
  label?: string;
  onClick?: () => void;
}

/** Stands beside a search field, and searches by scanning the device itself. */
export function NfcSearchIconButton({ isDisabled = false, label, onClick }: NfcSearchIconButtonProps) {
  const { t } = useTranslation();
  return (
    <UnstyledInlineButton
      className={clsx(styles.button, isDisabled && styles.dimmed)}
      data-cy="search-sensor-by-nfc-btn"
      onClick={onClick}
    >
      <img
        src={scanPicture}
        alt={label ?? t('sensor_nfc_search.instruction.how_to_start.title')}
        width={24}
        height={24}
      />
    </UnstyledInlineButton>
  );
}
