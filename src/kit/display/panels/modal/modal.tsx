/*
 * Publishes the dialog through its portal, registered under the name Modal with its size and
 * padding choice.
 */
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import type { ModalBodyProps } from './internal-modal';
import { type ModalPlacementProps, ModalPortal } from './modal-portal';

export interface ModalProps extends ModalBodyProps, ModalPlacementProps {}

export function Modal({ size = 'medium', ...props }: ModalProps) {
  const { disableContentPaddings } = props;
  const registration = useComponentRegistration('Modal', { props: { size, disableContentPaddings } });
  // The size is passed by itself because it was taken out of the props, and the registration
  // follows the caller's props to win over equal names.
  return <ModalPortal size={size} {...props} {...registration} __injectAnalyticsComponentMetadata />;
}
setDisplayName(Modal, 'Modal');
