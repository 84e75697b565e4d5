import type { ComponentType } from 'react';
import { useTranslation } from 'react-i18next';
import type { OnDemand } from '#src/shared/on-demand';
import { useOnDemand } from '#src/shared/use-on-demand';
import { DownloadFailure, DownloadSign } from '../states/download';
import { AppModal } from './app-modal';
import { useCloseOnBack } from './use-close-on-back';

interface DialogOnDemandProps<Props> {
  code: OnDemand<ComponentType<Props>>;
  props: NoInfer<Props>;
}

/** Shows a dialog as soon as its code is there. Code that doesn't come leaves the page behind it alone. */
export function DialogOnDemand<Props extends { onDismiss: () => void }>({
  code,
  props,
}: DialogOnDemandProps<Props>) {
  const { t } = useTranslation();
  const { value: Dialog, hasFailed } = useOnDemand(code);
  // A dialog that has arrived takes Back itself.
  useCloseOnBack(props.onDismiss, Dialog ? false : undefined);
  if (Dialog) return <Dialog {...props} />;
  if (!hasFailed) return <DownloadSign />;
  return (
    <AppModal header={t('errors.download_title')} noFooter onDismiss={props.onDismiss}>
      <DownloadFailure />
    </AppModal>
  );
}
