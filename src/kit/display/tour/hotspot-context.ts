/*
 * Links the provider of a tour with the hotspots and the tutorial panel below it. Hotspots
 * register their ids and fetch what to draw; the panel reads the current step and sends the start
 * and exit events through the handlers kept here.
 */
import { createContext, type ReactNode } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import type { PopoverPosition } from '#src/kit/core/popover/placement';
import type { Tutorial } from './tutorial';

export interface TutorialEvents {
  onStartTutorial?: ComponentEventHandler<{ tutorial: Tutorial }>;
  onExitTutorial?: ComponentEventHandler<{ tutorial: Tutorial }>;
}

interface RunningTutorial extends TutorialEvents {
  currentTutorial: Tutorial | null;
  currentStepIndex: number;
  getContentForId(hotspotId: string, direction: PopoverPosition): ReactNode;
  registerHotspot(hotspotId: string): void;
  unregisterHotspot(hotspotId: string): void;
}

/**
 * Without a provider above it, a hotspot registers nowhere and draws no marker content, while its
 * children stand as usual.
 */
export const HotspotContext = createContext<RunningTutorial>({
  currentTutorial: null,
  currentStepIndex: 0,
  getContentForId: () => null,
  registerHotspot() {},
  unregisterHotspot() {},
});
