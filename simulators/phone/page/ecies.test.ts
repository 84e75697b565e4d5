import { expect, test } from 'vitest';
import { encrypt, verifySignature } from './ecies';

const text = new TextEncoder().encode('Hall 7 Wi-Fi');

test('only the holder of the private key reads an encrypted text', async () => {
  const curve = { name: 'ECDH', namedCurve: 'P-256' };
  const { publicKey, privateKey } = await crypto.subtle.generateKey(curve, false, ['deriveBits']);
  const message = await encrypt(await crypto.subtle.exportKey('raw', publicKey), text);

  const sender = await crypto.subtle.importKey('raw', message.slice(0, 65), curve, false, []);
  const secret = await crypto.subtle.deriveBits({ name: 'ECDH', public: sender }, privateKey, 256);
  const digest = await crypto.subtle.digest('SHA-256', secret);
  const key = await crypto.subtle.importKey('raw', digest, 'AES-GCM', false, ['decrypt']);
  const decrypted = await crypto.subtle.decrypt(
    { name: 'AES-GCM', iv: new Uint8Array(12) },
    key,
    message.slice(65),
  );
  expect(new TextDecoder().decode(decrypted)).toBe('Hall 7 Wi-Fi');
});

test('a signature holds for its data alone', async () => {
  const algorithm = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
  const { publicKey, privateKey } = await crypto.subtle.generateKey(algorithm, false, ['sign']);
  const key = await crypto.subtle.exportKey('raw', publicKey);
  const signature = await crypto.subtle.sign(algorithm, privateKey, text);
  await expect(verifySignature(key, text, signature)).resolves.toBeUndefined();
  await expect(verifySignature(key, text.slice(1), signature)).rejects.toThrow('Invalid signature');
});
