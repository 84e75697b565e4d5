/*
 * Maps an ISO class to the translation keys of its label, description and long description. The
 * three functions read the same map and differ in what they give for a class it doesn't hold: the
 * label falls back to a key of its own, while the descriptions give undefined, so a caller must be
 * ready to show none.
 */
import type { IsoClass } from '#src/model/iso-classes';

/**
 * Holds translation keys, not finished texts; whoever shows them still has to translate them.
 */
interface ClassTexts {
  label: string;
  description: string;
  /** With markup: `i` and `ExternalLink`. */
  longDescription: string;
}

/** A class that is missing, or that only a newer service knows, counts as UNKNOWN, which has no description. */
const texts = new Map<string | undefined, ClassTexts>([
  [
    'CLASS1',
    {
      label: 'asset.iso_classes.class1',
      description: 'asset.iso_class_descriptions.class1',
      longDescription: 'asset.iso_class_descriptions_long.class1',
    },
  ],
  [
    'CLASS2',
    {
      label: 'asset.iso_classes.class2',
      description: 'asset.iso_class_descriptions.class2',
      longDescription: 'asset.iso_class_descriptions_long.class2',
    },
  ],
  [
    'CLASS3',
    {
      label: 'asset.iso_classes.class3',
      description: 'asset.iso_class_descriptions.class3',
      longDescription: 'asset.iso_class_descriptions_long.class3',
    },
  ],
  [
    'CLASS4',
    {
      label: 'asset.iso_classes.class4',
      description: 'asset.iso_class_descriptions.class4',
      longDescription: 'asset.iso_class_descriptions_long.class4',
    },
  ],
  [
    'CUSTOM',
    {
      label: 'asset.iso_classes.custom',
      description: 'asset.iso_class_descriptions.custom',
      longDescription: 'asset.iso_class_descriptions_long.custom',
    },
  ],
  [
    'FAN_BV2',
    {
      label: 'asset.iso_classes.fan_bv2',
      description: 'asset.iso_class_descriptions.fan_bv2',
      longDescription: 'asset.iso_class_descriptions_long.fan_bv2',
    },
  ],
]);

/**
 * CLASS2 gives asset.iso_classes.class2. An undefined class is simply not found in the map and
 * gives asset.iso_classes.unknown.
 */
export function isoClassLabelKey(isoClass: IsoClass | undefined): string {
  return texts.get(isoClass)?.label ?? 'asset.iso_classes.unknown';
}

export function isoClassDescriptionKey(isoClass: IsoClass | undefined): string | undefined {
  return texts.get(isoClass)?.description;
}

/**
 * Translate this key with a component that fills in the markup, since a plain t call would leave
 * the tags in the text.
 */
export function isoClassLongDescriptionKey(isoClass: IsoClass | undefined): string | undefined {
  return texts.get(isoClass)?.longDescription;
}
