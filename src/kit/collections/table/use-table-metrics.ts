/*
 * Measures the table for analytics: one report when it mounts, and one each time a loading phase
 * ends. The names in the reports are read from the drawn heading, so they are looked up in effects
 * and callbacks and not during the render. `useTableMetrics` gathers the details, and
 * `useTableInteractionMetrics` times the phases in refs, which draw nothing when they change. For
 * a phase to be put down to the user, `setLastUserAction` has to be called before `loading` turns
 * true.
 */
import { type ContextType, type RefObject, useEffect, useRef, useState } from 'react';
import { componentEvents, performanceEvents } from '#src/kit/core/analytics/performance-events';
import { getRenderedText } from '#src/kit/core/dom/page-text';
import { useRenderMarks } from '#src/kit/core/hooks/use-render-marks';
import headerStyles from '#src/kit/display/panels/header/header.module.css';
import type { TableComponentsContext } from '../table-components-context';
import type { TableProps } from './table-props';

/** In ms. Loading that begins later than this after an action of the user is no answer to it. */
const USER_ACTION_TIME_LIMIT = 1000;

type ElementRef = RefObject<HTMLElement | null>;

/** Reports that the table appeared, and how long it takes to load. */
export function useTableMetrics<Item>(props: TableProps<Item>, table: ElementRef, headingArea: ElementRef) {
  const { loading, variant, sortingColumn, analyticsMetadata: { instanceIdentifier, flowType } = {} } = props;
  // State without a setter, so this stays one object for the table's whole life. What is written
  // into it draws nothing anew and is read when a phase ends.
  const [components] = useState<NonNullable<ContextType<typeof TableComponentsContext>>>({
    filter: {},
    pagination: {},
  });
  const findInHeading = (selector: string) => headingArea.current?.querySelector<HTMLElement>(selector);
  // Prefers the heading's own text. Without such an element the text of the whole heading area is
  // used, which may include more than the title.
  const getHeading = () =>
    getRenderedText(findInHeading(`.${headerStyles['heading-text']}`) ?? headingArea.current);

  const markAttributes = useRenderMarks('table', true, table, () => ({ loading, header: getHeading() }), [
    loading,
  ]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, after the first render.
  useEffect(() => {
    // The buttons are searched for in the drawn header, so this has to wait until after the first
    // render.
    const patternIdentifier = findInHeading(`.${headerStyles.actions} button`) ? 'table-with-actions' : '';
    componentEvents.componentMounted({
      componentName: 'table',
      details: { variant, flowType, instanceIdentifier, taskName: getHeading(), patternIdentifier },
    });
  }, []);

  // Called when loading ends, from the render that ended it, so the count is that of the items
  // that have just arrived. Without a sorted column both sorting entries are undefined, and
  // `JSON.stringify` leaves them out.
  const setLastUserAction = useTableInteractionMetrics(loading, () => ({
    instanceIdentifier,
    componentIdentifier: getHeading(),
    noOfResourcesInTable: props.items?.length,
    interactionMetadata: JSON.stringify({
      filterData: components.filter,
      paginationData: components.pagination,
      sortingColumn: sortingColumn?.sortingField,
      sortingOrder: sortingColumn && (props.sortingDescending ? 'Descending' : 'Ascending'),
    }),
  }));

  return { components, markAttributes, setLastUserAction };
}

function useTableInteractionMetrics(loading: boolean | undefined, getDetails: () => object) {
  // Before the first action the time is minus infinity, which puts it infinitely long ago and so
  // beyond the limit.
  const lastAction = useRef({ name: '', time: Number.NEGATIVE_INFINITY });
  // Set while the table loads and undefined otherwise.
  const phase = useRef<{ start: number; userAction: string }>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a phase begins and ends with `loading` alone.
  useEffect(() => {
    // With a sort at 5000 and loading from 5200 to 6450, the action is 200 ms old when the phase
    // begins, so the phase is named after it and reported with 1250 ms. Had the sort come at 4000,
    // its age of 1200 would exceed the limit and the name would be empty.
    const now = performance.now();
    const { name, time } = lastAction.current;
    // A table that mounts without loading has no phase and reports nothing here. The old phase
    // must be reported before the assignment below clears it.
    if (!loading && phase.current) {
      const { start, userAction } = phase.current;
      performanceEvents.tableInteraction({
        userAction,
        interactionTime: Math.round(now - start),
        ...getDetails(),
      });
    }
    phase.current = loading
      ? { start: now, userAction: now - time < USER_ACTION_TIME_LIMIT ? name : '' }
      : undefined;
  }, [loading]);

  return (name: string) => {
    // The latest action replaces the one before, so a phase is named after the last thing done
    // before it.
    lastAction.current = { name, time: performance.now() };
  };
}
