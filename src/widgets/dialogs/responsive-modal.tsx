import { useIsMobile } from '#src/store/use-is-mobile';
import { ContentPanel } from '../panels/content-panel';
import { AppModal, type AppModalProps } from './app-modal';
import { FullScreenModal, type FullScreenModalProps } from './full-screen-modal';
import styles from './responsive-modal.module.css';

interface ResponsiveModalProps extends AppModalProps, FullScreenModalProps {
  /** The title of the panel that holds the content on a phone. */
  containerTitle?: string;
  noContentGutter?: boolean;
}

/** A dialog that is a page on a phone and a window elsewhere. */
export function ResponsiveModal({
  containerTitle,
  noContentGutter,
  children,
  ...props
}: ResponsiveModalProps) {
  const isMobile = useIsMobile();
  if (!isMobile) return <AppModal {...props}>{children}</AppModal>;
  return (
    // The page can't show that a request is running, but a second tap must not send it again.
    <FullScreenModal {...props} confirmDisabled={props.confirmDisabled || props.confirmLoading}>
      <ContentPanel
        title={containerTitle && <span className={styles.title}>{containerTitle}</span>}
        noContentGutter={noContentGutter}
      >
        {/* One section, however many elements the dialog has: they follow each other as on the desktop. */}
        <div>{children}</div>
      </ContentPanel>
    </FullScreenModal>
  );
}
