/*
 * Sets a text input and a scan button side by side, both reporting plain text to the same
 * `onChange`, so a caller cannot tell a scan from typing. Without a phone shell the button renders
 * nothing and the input stands alone.
 */
import type { InputProps } from '#src/kit/forms/text/input/input';
import qrCode from './qr-code.svg?no-inline';
import styles from './qr-code-input.module.css';
import { QrScannerButton } from './qr-scanner-button';
import { ResponsiveInput } from './responsive-input';

interface QrCodeInputProps extends Omit<InputProps, 'onChange'> {
  onChange: (text: string) => void;
}

/** A field for a number that also stands on the device as a code. */
export function QrCodeInput({ onChange, ...props }: QrCodeInputProps) {
  return (
    <div className={styles.row}>
      <ResponsiveInput
        {...props}
        className={styles.input}
        onChange={({ detail }) => onChange(detail.value)}
      />
      <QrScannerButton
        className={styles.button}
        qrIcon={qrCode}
        qrScannerInstructionTrlKey="qrscanner.instruction"
        alertOnClickOnly
        onResult={onChange}
      />
    </div>
  );
}
