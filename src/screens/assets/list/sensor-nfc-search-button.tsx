/*
 * Runs the search by NFC from the button to the position's page. A tap opens the instruction or
 * the scan itself, a successful scan stores the sensor in `found`, and an effect opens its
 * position after a pause. Both dialogs are rendered here, beside the button, and live in the
 * address.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import type { SensorRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import { NfcSearchIconButton } from '#src/widgets/buttons/nfc-search-icon-button';
import { dropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { Popover } from '#src/widgets/kit-facade';
import { openPosition } from '../open-pages';

/** Long enough to see that the sensor was found. */
const successPause = 1000;

/** Opens the position of the sensor that the phone is held to. */
export function SensorNfcSearchButton({ isDisabled }: { isDisabled: boolean }) {
  const { t } = useTranslation();
  const { preferences, brandConfig } = useAppContext();
  const [found, setFound] = useState<SensorRecord>();
  // Setting `found` starts the timer, and clearing it or leaving the page stops it. That is how
  // closing the scan within the pause of 1000 ms keeps the user here.
  useEffect(() => {
    if (!found) return;
    const timer = setTimeout(() => {
      // The dialog's fragment is taken off the address before the address changes to the
      // position's page.
      dropFragment();
      openPosition(found.PositionId);
    }, successPause);
    return () => clearTimeout(timer);
  }, [found]);

  const scan = useHashModal({
    modalDefinition: modalDefinitions.scanSensorByNFC,
    props: { onSuccess: setFound },
    // Whoever has closed the scan, or gone back, stays here.
    onVisibilityChange: () => setFound(undefined),
  });
  // Confirming the instruction leads on to the scan, so `scan` has to be set up before it.
  const instruction = useHashModal({
    modalDefinition: modalDefinitions.scanSensorInstruction,
    props: { onConfirm: scan.showModal },
  });
  // Users who have turned the instruction off start with the scan at once.
  const first = preferences.showSensorScanInstruction ? instruction : scan;

  return (
    <>
      {isDisabled ? (
        <Popover
          triggerType="custom"
          position="bottom"
          size="medium"
          fixedWidth
          header={t('sensor_nfc_search.no_assets_modal.title')}
          dismissAriaLabel={t('common.close')}
          content={
            <>
              {t('sensor_nfc_search.no_assets_modal.text')}{' '}
              <ExternalLink href={t(brandConfig.helpLinks.addAssetTrl)} />
            </>
          }
        >
          <NfcSearchIconButton isDisabled />
        </Popover>
      ) : (
        <NfcSearchIconButton onClick={first.showModal} />
      )}
      {instruction.modal}
      {scan.modal}
    </>
  );
}
