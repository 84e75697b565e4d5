/*
 * Copies a text to the clipboard and shows the outcome in a popover above the button. The public
 * component registers itself and leaves the work to `InternalCopyToClipboard`. There a click on
 * the button opens the popover, opening it starts `copy`, and the `status` that this sets picks
 * both the look and the message of the indicator inside.
 */
import { clsx } from 'clsx';
import { useState } from 'react';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalPopover } from '../../popover/popover';
import { InternalStatusIndicator } from '../../status/status-indicator/status-indicator';
import { InternalButton } from '../button/button';
import styles from './copy-to-clipboard.module.css';

export interface CopyToClipboardProps extends RootProps {
  textToCopy: string;
  /** "inline" shows the text beside the button. */
  variant?: 'button' | 'icon' | 'inline';
  copyButtonText?: string;
  /** By default the button's text. */
  copyButtonAriaLabel?: string;
  copySuccessText?: string;
  copyErrorText?: string;
  /** Shows the result over everything that would clip or cover it. */
  popoverRenderWithPortal?: boolean;
}

/** A button that copies a text and tells whether that worked. */
export function CopyToClipboard({
  variant = 'button',
  popoverRenderWithPortal = false,
  ...props
}: CopyToClipboardProps) {
  const registration = useComponentRegistration('CopyToClipboard', { props: { variant } });
  return (
    <InternalCopyToClipboard
      {...getExternalProps(props)}
      {...registration}
      variant={variant}
      popoverRenderWithPortal={popoverRenderWithPortal}
    />
  );
}
setDisplayName(CopyToClipboard, 'CopyToClipboard');

/**
 * The two icon variants don't draw the button's children, so `copyButtonText` is then not seen,
 * but still serves as the default label.
 */
const buttonVariants = { button: 'normal', icon: 'icon', inline: 'inline-icon' } as const;

export function InternalCopyToClipboard({
  textToCopy,
  variant = 'button',
  copyButtonText,
  copyButtonAriaLabel = copyButtonText,
  copySuccessText,
  copyErrorText,
  popoverRenderWithPortal,
  __internalRootRef,
  ...props
}: CopyToClipboardProps & InternalRootProps) {
  // Decides what the popover shows; "pending" has an empty message, as nothing is known yet.
  const [status, setStatus] = useState<'pending' | 'success' | 'error'>('pending');
  const messages = { pending: '', success: copySuccessText, error: copyErrorText };
  const isInline = variant === 'inline';
  const { className, ...rootProps } = pickRootProps(props);

  // Called by the popover's `__onOpen` instead of the button's `onClick`, so each opening copies
  // anew. Failures end in the "error" status and don't leave the function.
  async function copy() {
    // Clears the outcome of an earlier copy, or it would be shown as that of this one until the
    // write has ended.
    setStatus('pending');
    try {
      // Browsers give pages that came over an insecure connection no clipboard, and this fails too.
      await navigator.clipboard.writeText(textToCopy);
      // Reached only once the browser has confirmed the write, so success isn't announced too
      // early.
      setStatus('success');
    } catch {
      setStatus('error');
    }
  }

  return (
    <span {...rootProps} ref={__internalRootRef} className={clsx(className, styles.root)}>
      <InternalPopover
        className={clsx(isInline && styles['inline-trigger'])}
        size="medium"
        position="top"
        triggerType="custom"
        dismissButton={false}
        renderWithPortal={popoverRenderWithPortal}
        content={<InternalStatusIndicator type={status}>{messages[status]}</InternalStatusIndicator>}
        __onOpen={copy}
      >
        <InternalButton
          variant={buttonVariants[variant]}
          iconName="copy"
          wrapText={false}
          formAction="none"
          ariaLabel={copyButtonAriaLabel}
        >
          {copyButtonText}
        </InternalButton>
      </InternalPopover>
      {isInline && textToCopy}
    </span>
  );
}
