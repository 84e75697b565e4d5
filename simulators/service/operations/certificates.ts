import { randomBytes } from 'node:crypto';

/** What a device gets when it is registered. It only keeps the certificate, so that any bytes will do. */
export function issueCertificate(): { Certificate: string; DeviceGroupId: string } {
  const lines =
    randomBytes(720)
      .toString('base64')
      .match(/.{1,64}/g) ?? [];
  return {
    Certificate: ['-----BEGIN CERTIFICATE-----', ...lines, '-----END CERTIFICATE-----', ''].join('\n'),
    DeviceGroupId: randomBytes(16).toString('hex'),
  };
}
