/*
 * Fades the chart's popover in and out and fills it with the rows for the highlighted x. Which
 * rows are expanded is held here, above the part that goes away on closing, so it outlasts both
 * closing and a move to another x.
 */
import { type ComponentProps, useState } from 'react';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { KitTransition } from '#src/kit/core/overlay/kit-transition';
import { ChartPopover } from '../details/chart-popover';
import { ChartSeriesDetails } from '../details/chart-series-details';
import type { PopoverDetails } from './rules/popover-details';

type PopoverProps = ComponentProps<typeof ChartPopover>;

interface MixedChartPopoverProps extends Omit<PopoverProps, 'title' | 'children' | 'isLeaving'> {
  isOpen: boolean;
  highlightDetails: PopoverDetails | undefined;
  setPopoverText: (text: string) => void;
}

/** The values at the highlighted x. It remembers for each x which rows were expanded. */
export function MixedChartPopover({
  isOpen,
  highlightDetails,
  setPopoverText,
  ...props
}: MixedChartPopoverProps) {
  // From the text of a position to the ids of the rows expanded there.
  const [expandedRows, setExpandedRows] = useState<ReadonlyMap<string, ReadonlySet<string>>>(new Map());

  function setExpanded(position: string, id: string, isExpanded: boolean) {
    // A position without an entry starts from an empty set. Set and map are both copied, since
    // React takes an unchanged object for no change.
    const ids = new Set(expandedRows.get(position));
    if (isExpanded) ids.add(id);
    else ids.delete(id);
    setExpandedRows(new Map(expandedRows).set(position, ids));
  }

  // While it fades out, isOpen is false but the phase is not yet 'exited', which keeps the content
  // up. The key starts the rows afresh for each position.
  return (
    <KitTransition in={isOpen}>
      {(phase, transitionRef) =>
        (isOpen || phase !== 'exited') &&
        highlightDetails && (
          <FadingPopover
            {...props}
            transitionRef={transitionRef}
            isLeaving={!isOpen}
            title={highlightDetails.position}
          >
            <ChartSeriesDetails
              key={highlightDetails.position}
              details={highlightDetails.details}
              expandedSeries={expandedRows.get(highlightDetails.position)}
              setExpandedState={(id, isExpanded) => setExpanded(highlightDetails.position, id, isExpanded)}
              setPopoverText={setPopoverText}
            />
          </FadingPopover>
        )
      }
    </KitTransition>
  );
}

/**
 * A component of its own because useMergeRefs is a hook and may not be called in the render
 * callback above.
 */
function FadingPopover({
  ref,
  transitionRef,
  ...props
}: PopoverProps & { transitionRef: PopoverProps['ref'] }) {
  return <ChartPopover {...props} ref={useMergeRefs(ref, transitionRef)} />;
}
