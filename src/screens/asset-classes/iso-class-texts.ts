import { type IsoClass, isoClassValues } from '#src/model/iso-classes';

// A class that is missing, or that only a newer service knows, counts as UNKNOWN, which has no description.

export function isoClassLabelKey(isoClass: IsoClass | undefined): string {
  return keyIn('iso_classes', isoClass) ?? 'asset.iso_classes.unknown';
}

export function isoClassDescriptionKey(isoClass: IsoClass | undefined): string | undefined {
  return keyIn('iso_class_descriptions', isoClass);
}

/** These texts hold markup: `i` and `ExternalLink`. */
export function isoClassLongDescriptionKey(isoClass: IsoClass | undefined): string | undefined {
  return keyIn('iso_class_descriptions_long', isoClass);
}

function keyIn(group: string, isoClass: IsoClass = 'UNKNOWN'): string | undefined {
  const isDescribed = isoClass !== 'UNKNOWN' && isoClassValues.includes(isoClass);
  return isDescribed ? `asset.${group}.${isoClass.toLowerCase()}` : undefined;
}
