/** The words of Kelvra Signature Version 4, which signer and data plane must spell alike. */
export const signatureScheme = {
  algorithm: 'KELVRA4-HMAC-SHA256',
  /** Stands in front of the secret when the signing key is derived. */
  keyPrefix: 'KELVRA4',
  /** The last word of a signature's scope. */
  scopeEnd: 'kelvra4_request',
  /** The names of headers, and of the members in the query of a presigned address. */
  members: {
    algorithm: 'X-Orvanta-Algorithm',
    contentHash: 'X-Orvanta-Content-Sha256',
    credential: 'X-Orvanta-Credential',
    date: 'X-Orvanta-Date',
    expires: 'X-Orvanta-Expires',
    sessionToken: 'X-Orvanta-Security-Token',
    signature: 'X-Orvanta-Signature',
    signedHeaders: 'X-Orvanta-SignedHeaders',
  },
};
