import { concatBytes } from '#src/shared/bytes';

// The true scheme is the native plugin's. This one only has to be one that simulated gateways alone can open.
const curve = { name: 'ECDH', namedCurve: 'P-256' };
const signing = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
/** Each key encrypts one text, so the counter may start at zero. */
const cipher = { name: 'AES-GCM', iv: new Uint8Array(12) };

/**
 * Encrypts for the holder of a P-256 key. The result is a fresh public key (65 bytes) followed by the text
 * under AES-GCM, whose key is the SHA-256 digest of the secret that both sides can derive.
 */
export async function encrypt(publicKey: BufferSource, text: BufferSource): Promise<ArrayBuffer> {
  const recipient = await crypto.subtle.importKey('raw', publicKey, curve, false, []);
  const sender = await crypto.subtle.generateKey(curve, false, ['deriveBits']);
  const cipherText = await crypto.subtle.encrypt(cipher, await sharedKey(sender.privateKey, recipient), text);
  const senderKey = await crypto.subtle.exportKey('raw', sender.publicKey);
  return concatBytes(new Uint8Array(senderKey), new Uint8Array(cipherText)).buffer;
}

/** The gateway's side. Rejects what was encrypted for another key, or damaged on its way. */
export async function decrypt(privateKey: CryptoKey, message: Uint8Array): Promise<Uint8Array> {
  const sender = await crypto.subtle.importKey('raw', message.slice(0, 65), curve, false, []);
  return new Uint8Array(
    await crypto.subtle.decrypt(cipher, await sharedKey(privateKey, sender), message.slice(65)),
  );
}

/** A gateway has one key, with which it both signs and decrypts. */
export async function createDeviceKey() {
  const { publicKey, privateKey } = await crypto.subtle.generateKey(signing, true, ['sign']);
  const secret = await crypto.subtle.exportKey('pkcs8', privateKey);
  return {
    publicKey: new Uint8Array(await crypto.subtle.exportKey('raw', publicKey)),
    privateKey: await crypto.subtle.importKey('pkcs8', secret, curve, false, ['deriveBits']),
    sign: async (data: BufferSource) => new Uint8Array(await crypto.subtle.sign(signing, privateKey, data)),
  };
}

/** Rejects when the ECDSA signature over the data isn't the key's. */
export async function verifySignature(publicKey: BufferSource, data: BufferSource, signature: BufferSource) {
  const key = await crypto.subtle.importKey('raw', publicKey, signing, false, ['verify']);
  if (!(await crypto.subtle.verify(signing, key, signature, data))) throw new Error('Invalid signature');
}

async function sharedKey(ownKey: CryptoKey, otherKey: CryptoKey): Promise<CryptoKey> {
  const secret = await crypto.subtle.deriveBits({ name: 'ECDH', public: otherKey }, ownKey, 256);
  const digest = await crypto.subtle.digest('SHA-256', secret);
  return crypto.subtle.importKey('raw', digest, 'AES-GCM', false, ['encrypt', 'decrypt']);
}
