/*
 * Holds where a tour stands and passes it through HotspotContext to the hotspots below. The steps
 * of all tasks are flattened into one list of hotspot ids, and the current step is an index into
 * that list. Hotspots report when they mount and unmount, and ask getContentForId what to draw.
 * The annotation's buttons and the fallback effect change the step through goTo, which also tells
 * the owner; dismissing only closes the annotation, without an event.
 */
import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import type { PopoverPosition } from '#src/kit/core/popover/placement';
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { useEventCallback } from '#src/shared/use-event-callback';
import { Annotation } from './annotation';
import type { AnnotationTexts } from './annotation-popover';
import { HotspotContext, type TutorialEvents } from './hotspot-context';
import { getStepInfo, type Tutorial } from './tutorial';

type StepChangeReason = 'next' | 'previous' | 'open' | 'auto-fallback';

export interface AnnotationContextProps extends TutorialEvents {
  /** Compared by identity: another record starts the tour anew. */
  currentTutorial?: Tutorial | null;
  i18nStrings: AnnotationTexts;
  children?: ReactNode;
  onStepChange?: ComponentEventHandler<{ step: number; reason: StepChangeReason }>;
  /** The owner ends the tutorial. */
  onFinish?: ComponentEventHandler;
}

/** Leads through a tutorial, from one of the hotspots within it to the next. */
export function AnnotationContext({
  currentTutorial: tutorial = null,
  i18nStrings,
  children,
  onStepChange,
  onFinish,
  onStartTutorial,
  onExitTutorial,
}: AnnotationContextProps) {
  useComponentRegistration('AnnotationContext');
  const start = { tutorial, step: 0, isOpen: true };
  const [progress, setProgress] = useState(start);
  // Setting state while rendering makes React render again before the children, so no hotspot is
  // drawn with the step of the former tutorial. No onStepChange is sent for it. An owner that
  // builds a new record at each render sends the tour back to step 0 each time.
  if (progress.tutorial !== tutorial) setProgress(start);
  const { step, isOpen } = progress;

  // For each step of all tasks, the id of its hotspot.
  const hotspotIds = useMemo(
    () => tutorial?.tasks.flatMap(({ steps }) => steps.map(({ hotspotId }) => hotspotId)) ?? [],
    [tutorial],
  );
  const { mounted, shown, registerHotspot, unregisterHotspot } = useMountedHotspots(hotspotIds);

  const goTo = useEventCallback((next: number, reason: StepChangeReason) => {
    setProgress({ tutorial, step: next, isOpen: true });
    emitEvent(onStepChange, { step: next, reason });
  });

  // Effects of children run before those of their parent, so the hotspots of this render are
  // already in `mounted`. That array is changed in place and keeps its identity; `shown` is among
  // the dependencies because it is what changes when a hotspot comes or goes.
  useEffect(() => {
    const wanted = hotspotIds[step];
    if (!wanted || mounted.includes(wanted)) return;
    // With the ids a to e, step 2 and e, d, b mounted, the indexes are 4, 3, 1 and their distances
    // 2, 1, 1. The sort is stable, so d wins over b and the tour goes to step 3. With nothing
    // mounted, the step stays as it is.
    const [nearest] = mounted
      .map((id) => hotspotIds.indexOf(id))
      .sort((a, b) => Math.abs(a - step) - Math.abs(b - step));
    if (nearest !== undefined) goTo(nearest, 'auto-fallback');
  }, [hotspotIds, step, mounted, shown, goTo]);

  function getContentForId(id: string, direction: PopoverPosition) {
    if (!tutorial || tutorial.completed || !hotspotIds.includes(id)) return null;
    const isCurrent = id === hotspotIds[step];
    // One hotspot can serve several steps. For the ids a, b, a at step 2, the open annotation at a
    // shows step 2, but a closed one stands for the first match, step 0.
    const index = isCurrent && isOpen ? step : hotspotIds.indexOf(id);
    const leadTo = (next: number, reason: StepChangeReason) =>
      shown.includes(hotspotIds[next] ?? '') ? () => goTo(next, reason) : undefined;
    return (
      <Annotation
        info={getStepInfo(tutorial.tasks, index)}
        isCurrent={isCurrent}
        isOpen={isCurrent && isOpen}
        isFirst={index === 0}
        isLast={index === hotspotIds.length - 1}
        direction={direction}
        texts={i18nStrings}
        onOpen={() => goTo(index, 'open')}
        onDismiss={() => setProgress({ ...progress, isOpen: false })}
        onPrevious={leadTo(index - 1, 'previous')}
        onNext={leadTo(index + 1, 'next')}
        onFinish={() => emitEvent(onFinish, null)}
      />
    );
  }

  return (
    <HotspotContext
      value={{
        currentTutorial: tutorial,
        currentStepIndex: step,
        getContentForId,
        registerHotspot,
        unregisterHotspot,
        onStartTutorial,
        onExitTutorial,
      }}
    >
      {children}
    </HotspotContext>
  );
}
setDisplayName(AnnotationContext, 'AnnotationContext');

/**
 * The tutorial's hotspots that are on the page, in the order in which they came. Effects read `mounted`, which
 * already has those of the same render; `shown` follows for drawing.
 */
function useMountedHotspots(hotspotIds: readonly string[]) {
  // Never replaced, only changed in place, so that effects see a change before the next render.
  // Setting `shown` to a copy is what causes that render.
  const [mounted] = useState<string[]>([]);
  const [shown, setShown] = useState<readonly string[]>([]);
  const registerHotspot = useCallback(
    (id: string) => {
      // A new tutorial gives this callback a new identity, so each hotspot's effect runs again and
      // is checked against the new ids.
      if (!hotspotIds.includes(id)) return;
      mounted.push(id);
      setShown([...mounted]);
    },
    [hotspotIds, mounted],
  );
  const unregisterHotspot = useCallback(
    (id: string) => {
      // Without this check an unknown id would give the index -1, and splice would remove the last
      // entry, which belongs to another hotspot. An id that is mounted twice loses one entry and
      // still counts as mounted.
      if (!mounted.includes(id)) return;
      mounted.splice(mounted.indexOf(id), 1);
      setShown([...mounted]);
    },
    [mounted],
  );
  return { mounted, shown, registerHotspot, unregisterHotspot };
}
