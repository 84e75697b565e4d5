/*
 * Draws the buttons beside the content that open the panels: one for the navigation at the start,
 * and a column for the drawers and a split panel at the end. The end column measures itself to
 * find how many triggers it can show, and leaves the choice of which to `PanelTriggers`.
 */
import { clsx } from 'clsx';
import type { ComponentProps, Ref } from 'react';
import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import type { AppLayoutLabels } from '../app-layout-props';
import { PanelTriggers } from '../frame/panel-triggers';
import { TriggerButton } from '../frame/trigger-button';
import { togglesConfig } from '../panels/toggles-config';
import testHooks from '../test-hooks.module.css';
import { getTriggerPlaces } from './refresh-sizes';
import styles from './side-triggers.module.css';

interface NavigationTriggerProps {
  ariaLabels: AppLayoutLabels;
  toggleRef: Ref<Focusable>;
  onOpen(): void;
}

/**
 * `ariaExpanded` is fixed at false, so this must be drawn only while the navigation is closed.
 */
export function NavigationTrigger({ ariaLabels, toggleRef, onOpen }: NavigationTriggerProps) {
  const { iconName, getLabels } = togglesConfig.navigation;
  const { mainLabel, openLabel } = getLabels(ariaLabels);
  return (
    <nav className={clsx(styles.triggers, styles.start)} aria-label={mainLabel}>
      <TriggerButton
        ref={toggleRef}
        className={testHooks['navigation-toggle']}
        iconName={iconName}
        ariaLabel={openLabel}
        ariaExpanded={false}
        onClick={onOpen}
      />
    </nav>
  );
}

interface EndTriggersProps extends Omit<ComponentProps<typeof PanelTriggers>, 'orientation' | 'places'> {
  /** The triggers have a column of their own, and don't stand over the page. */
  isBesidePanel: boolean;
  /**
   * Hides the column without unmounting it, so the refs of its triggers stay filled.
   */
  isHidden: boolean;
  /** What a split panel takes of the column's height, in px. */
  coveredHeight: number;
}

/**
 * With 600 px of height, 44 of them covered, and a split panel trigger, 556 / 1.5 / 48 gives 7
 * places, of which 6 are left for drawers.
 */
export function EndTriggers({ isBesidePanel, isHidden, coveredHeight, ...props }: EndTriggersProps) {
  // Null until the column has been measured, which counts as no places at all.
  const [height, ref] = useContainerMeasure(({ contentBoxHeight }) => contentBoxHeight);
  return (
    <div
      ref={ref}
      hidden={isHidden}
      className={clsx(styles.triggers, isBesidePanel ? styles['beside-panel'] : styles.end)}
    >
      <PanelTriggers
        {...props}
        orientation="vertical"
        places={height === null ? 0 : getTriggerPlaces(height - coveredHeight, Boolean(props.splitPanel))}
      />
    </div>
  );
}
