/*
 * Brings one layout's callback together with a list of breadcrumbs. Registrations change the
 * shared fields at once and two debounced notifiers read them later, so either side may come first
 * and a burst of changes is reported by its final state.
 */
import { debounce } from '../events/debounce';

interface BreadcrumbsInstance {
  props: object;
  onRegistered(): void;
}

/** Lets an application layout show the breadcrumbs that stand somewhere in its content. */
export class PluginBreadcrumbsController {
  private updateAppLayout: ((props: object | null) => void) | undefined;
  private instances: readonly BreadcrumbsInstance[] = [];
  private readonly notifyAppLayout = debounce(() => {
    // The instance registered last wins. When it is cleaned up the one before it shows again, and
    // an empty list gives null.
    this.updateAppLayout?.(this.instances.at(-1)?.props ?? null);
  }, 0);
  private readonly notifyBreadcrumbs = debounce(() => {
    if (!this.updateAppLayout) return;
    for (const { onRegistered } of this.instances) onRegistered();
  }, 0);

  readonly internalMembers = {
    registerAppLayout: (callback: (props: object | null) => void) => {
      // The first layout keeps its place: another gets undefined instead of a cleanup function.
      if (this.updateAppLayout) return undefined;
      this.updateAppLayout = callback;
      this.notifyBreadcrumbs();
      // Breadcrumbs that another layout has shown before have nothing new to tell.
      this.notifyAppLayout();
      return () => {
        this.updateAppLayout = undefined;
      };
    },
    registerBreadcrumbs: (props: object, onRegistered: () => void) => {
      const instance = { props, onRegistered };
      this.instances = [...this.instances, instance];
      this.notifyAppLayout();
      // This reaches the earlier instances too, so `onRegistered` has to bear repeated calls.
      this.notifyBreadcrumbs();
      return {
        update: (changed: object) => {
          instance.props = changed;
          this.notifyAppLayout();
        },
        cleanup: () => {
          this.instances = this.instances.filter((other) => other !== instance);
          this.notifyAppLayout();
        },
      };
    },
    getStateForTesting: () => ({
      appLayoutUpdateCallback: this.updateAppLayout ?? null,
      breadcrumbInstances: this.instances,
      breadcrumbRegistrations: this.instances.map(({ onRegistered }) => onRegistered),
    }),
  };
}
