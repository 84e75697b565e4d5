import { randomBytes } from 'node:crypto';

/** What a device gets when it is registered. It only keeps the certificate, so that almost any bytes will do. */
export function issueCertificate(): { Certificate: string; DeviceGroupId: string } {
  // The sensor tells by the head of the DER form, which names the length, whether it has got all.
  const lines =
    Buffer.concat([Buffer.of(0x30, 0x82, 0x02, 0xcc), randomBytes(0x02cc)])
      .toString('base64')
      .match(/.{1,64}/g) ?? [];
  return {
    Certificate: ['-----BEGIN CERTIFICATE-----', ...lines, '-----END CERTIFICATE-----', ''].join('\n'),
    DeviceGroupId: randomBytes(16).toString('hex'),
  };
}
