/*
 * Renders the bar of a layout in a fixed order: the button for the navigation, the breadcrumbs,
 * then the triggers of the other panels. It keeps no state; whether the navigation is open comes
 * in through props, and a click only reports the state that is wanted next. The breadcrumbs and
 * triggers arrive as finished nodes and are placed as they are.
 */
import { clsx } from 'clsx';
import type { ReactNode, Ref } from 'react';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { contextClassName } from '#src/kit/core/looks/visual-context';
import type { AppLayoutLabels } from '../app-layout-props';
import { togglesConfig } from '../panels/toggles-config';
import testHooks from '../test-hooks.module.css';
import styles from './layout-toolbar.module.css';
import { TriggerButton } from './trigger-button';

interface LayoutToolbarProps {
  ref?: Ref<HTMLElement>;
  className?: string;
  isMobile: boolean;
  hasHighContrast: boolean;
  ariaLabels: AppLayoutLabels;
  /**
   * Left out when there is no navigation, and then the bar has no button for it. The argument of
   * onToggle is the new state, not the current one.
   */
  navigation?: { isOpen: boolean; toggleRef?: Ref<Focusable>; onToggle(open: boolean): void };
  breadcrumbs?: ReactNode;
  triggers?: ReactNode;
  /**
   * Puts the covered style on the bar and disables the navigation button. It does not reach into
   * the triggers, which must be given their own disabled state.
   */
  disabled: boolean;
}

/** The bar above the page: what opens the navigation, the way to the page, and what opens the other panels. */
export function LayoutToolbar({ navigation, breadcrumbs, triggers, ...props }: LayoutToolbarProps) {
  const { openLabel } = togglesConfig.navigation.getLabels(props.ariaLabels);
  return (
    <section
      ref={props.ref}
      className={clsx(
        props.className,
        styles.toolbar,
        props.disabled && styles.covered,
        props.hasHighContrast && contextClassName('content-header'),
        props.isMobile && testHooks['mobile-bar'],
      )}
    >
      {navigation && (
        // Without a label, as the panel that it opens has one.
        <nav>
          <TriggerButton
            ref={navigation.toggleRef}
            className={testHooks['navigation-toggle']}
            iconName={togglesConfig.navigation.iconName}
            ariaLabel={openLabel}
            ariaExpanded={navigation.isOpen}
            selected={navigation.isOpen}
            disabled={props.disabled}
            onClick={() => navigation.onToggle(!navigation.isOpen)}
          />
        </nav>
      )}
      <div className={clsx(styles.breadcrumbs, breadcrumbs && testHooks.breadcrumbs)}>{breadcrumbs}</div>
      {triggers}
    </section>
  );
}
