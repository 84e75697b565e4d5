import { useEffect, useRef } from 'react';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import type { OptionDisplay, OptionEntry } from '../options/option-model';

export interface AnnouncementProps {
  /** Said before a highlighted option that is selected. */
  selectedAriaLabel?: string;
  /** Words the announcement. The group is given only when the highlight enters it. */
  renderHighlightedAriaLive?: (option: OptionDisplay, group?: OptionDisplay) => string;
}

interface AnnouncementOptions extends AnnouncementProps {
  announceSelected: boolean;
  highlightedOption: OptionEntry | undefined;
}

/** What screen readers say for the highlighted row. They don't hear of headers in any other way. */
export function useHighlightedOptionAnnouncement({
  announceSelected,
  highlightedOption,
  selectedAriaLabel,
  renderHighlightedAriaLive,
}: AnnouncementOptions): string {
  const lastGroup = useRef<OptionDisplay>(undefined);
  const group = highlightedOption?.header?.option;
  useEffect(() => {
    if (!highlightedOption) return;
    // A frame later, as one key may cause several renders.
    const frame = requestAnimationFrame(() => {
      lastGroup.current = group;
    });
    return () => cancelAnimationFrame(frame);
  });

  if (!highlightedOption) return '';
  const enteredGroup = group === lastGroup.current ? undefined : group;
  if (renderHighlightedAriaLive) return renderHighlightedAriaLive(highlightedOption.option, enteredGroup);
  const text = optionAnnouncementText(highlightedOption.option, enteredGroup);
  return joinStrings(announceSelected ? selectedAriaLabel : undefined, text) ?? '';
}

function optionAnnouncementText(option: OptionDisplay, group: OptionDisplay | undefined) {
  const { __labelPrefix, label, value, description, labelTag, tags = [] } = option;
  return joinStrings(group?.label, __labelPrefix, label || value, description, labelTag, ...tags);
}
