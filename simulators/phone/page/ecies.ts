const curve = { name: 'ECDH', namedCurve: 'P-256' };

/**
 * Encrypts for the holder of a P-256 key. The result is a fresh public key (65 bytes) followed by the text
 * under AES-GCM, whose key is the SHA-256 digest of the secret that both sides can derive.
 */
export async function encrypt(publicKey: BufferSource, text: BufferSource): Promise<ArrayBuffer> {
  const recipient = await crypto.subtle.importKey('raw', publicKey, curve, false, []);
  const sender = await crypto.subtle.generateKey(curve, false, ['deriveBits']);
  const secret = await crypto.subtle.deriveBits({ name: 'ECDH', public: recipient }, sender.privateKey, 256);
  const digest = await crypto.subtle.digest('SHA-256', secret);
  const key = await crypto.subtle.importKey('raw', digest, 'AES-GCM', false, ['encrypt']);
  // Each key encrypts one text, so the counter may start at zero.
  const cipherText = await crypto.subtle.encrypt({ name: 'AES-GCM', iv: new Uint8Array(12) }, key, text);
  const senderKey = await crypto.subtle.exportKey('raw', sender.publicKey);
  return new Blob([senderKey, cipherText]).arrayBuffer();
}

/** Rejects when the ECDSA signature over the data isn't the key's. */
export async function verifySignature(publicKey: BufferSource, data: BufferSource, signature: BufferSource) {
  const algorithm = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
  const key = await crypto.subtle.importKey('raw', publicKey, algorithm, false, ['verify']);
  if (!(await crypto.subtle.verify(algorithm, key, signature, data))) throw new Error('Invalid signature');
}
