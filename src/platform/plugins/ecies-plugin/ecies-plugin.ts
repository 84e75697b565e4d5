import type { PhoneShell } from '../../phone-shell';

/**
 * Cryptography with a gateway's public key, from the app's own native plugin. The whole buffer behind each
 * array is handed over: pass no views into larger buffers.
 */
export interface EciesPlugin {
  encrypt(
    publicKey: Uint8Array,
    plainText: Uint8Array,
    onSuccess: (cipherText: ArrayBuffer) => void,
    onError: (message: string) => void,
  ): void;
  /** Succeeds when the signature is valid. */
  verifySignature(
    publicKey: Uint8Array,
    data: Uint8Array,
    signature: Uint8Array,
    onSuccess: () => void,
    onError: (message: string) => void,
  ): void;
}

declare global {
  interface Window {
    eciesPlugin?: EciesPlugin;
  }
}

export function installEciesPlugin(shell: PhoneShell) {
  window.eciesPlugin = {
    encrypt(publicKey, plainText, onSuccess, onError) {
      shell.exec(
        (cipherText) => onSuccess(cipherText as ArrayBuffer),
        (message) => onError(message as string),
        'EciesPlugin',
        'encrypt',
        [publicKey.buffer, plainText.buffer],
      );
    },
    verifySignature(publicKey, data, signature, onSuccess, onError) {
      shell.exec(
        () => onSuccess(),
        (message) => onError(message as string),
        'EciesPlugin',
        'verifySignature',
        [publicKey.buffer, data.buffer, signature.buffer],
      );
    },
  };
}
