/*
 * Checks that the encryption and signatures of `ecies` succeed with the right key and data, and
 * reject otherwise.
 */
import { expect, test } from 'vitest';
import { createDeviceKey, decrypt, encrypt, verifySignature } from './ecies';

const text = new TextEncoder().encode('Hall 7 Wi-Fi');

test('only the holder of the private key reads an encrypted text', async () => {
  const [key, otherKey] = await Promise.all([createDeviceKey(), createDeviceKey()]);
  const message = new Uint8Array(await encrypt(key.publicKey, text));
  expect(await decrypt(key.privateKey, message)).toEqual(text);
  // AES-GCM authenticates the text, so a wrong key rejects instead of yielding garbage.
  await expect(decrypt(otherKey.privateKey, message)).rejects.toThrow();
});

test('a signature holds for its data alone', async () => {
  const { publicKey, sign } = await createDeviceKey();
  const signature = await sign(text);
  // Success carries no value; a rejection is how a bad signature shows.
  await expect(verifySignature(publicKey, text, signature)).resolves.toBeUndefined();
  await expect(verifySignature(publicKey, text.slice(1), signature)).rejects.toThrow('Invalid signature');
});
