import { buildSettings } from '#src/model/build-settings';
import { isValidName128, isValidName255 } from '#src/shared/names-and-ids';

/** What a machine's nameplate says. All of it is optional. */
export interface MachineDetails {
  Make?: string;
  Model?: string;
  SerialNumber?: string;
}

export const detailRules = {
  Make: { isValid: isValidName255, maxLength: 255 },
  Model: { isValid: isValidName255, maxLength: 255 },
  SerialNumber: { isValid: isValidName128, maxLength: 128 },
};

export function isDetailInvalid(details: MachineDetails, detail: keyof MachineDetails): boolean {
  const text = details[detail];
  return text?.trim() ? !detailRules[detail].isValid(text) : false;
}

export function hasInvalidDetail(details: MachineDetails): boolean {
  return (['Make', 'Model', 'SerialNumber'] as const).some((detail) => isDetailInvalid(details, detail));
}

/** The service takes no empty text, and nobody means one of blanks. */
export function withoutEmptyDetails({ Make, Model, SerialNumber }: MachineDetails): MachineDetails {
  const entered = (text: string | undefined) => (text?.trim() ? text : undefined);
  return { Make: entered(Make), Model: entered(Model), SerialNumber: entered(SerialNumber) };
}

/** The code on a nameplate may be a link that ends with the serial number. None for any other text. */
export function extractSerialNumber(text: string): string | undefined {
  const prefix = buildSettings.serialNumberUrlPrefixes.find((known) => text.startsWith(known));
  return (prefix && text.slice(prefix.length)) || undefined;
}
