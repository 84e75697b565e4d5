/** A number from 0 to 255; leading zeros are allowed. */
const part = String.raw`(25[0-5]|2[0-4]\d|[01]?\d?\d)`;

export const IPV4_ADDRESS_PATTERN = new RegExp(String.raw`^${part}(\.${part}){3}$`);

/** The part of a mask in which its ones end. */
const edge = '(255|254|252|248|240|224|192|128|0+)';
const masks = [`${edge}.0+.0+.0+`, `255.${edge}.0+.0+`, `255.255.${edge}.0`, `255.255.255.${edge}`];

export const NETMASK_PATTERN = new RegExp(`^(${masks.join('|').replaceAll('.', '\\.')})$`);
