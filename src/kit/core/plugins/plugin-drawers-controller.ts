import type { ComponentEventHandler } from '../events/component-event';
import { debounce } from '../events/debounce';

/** A drawer that a script outside the kit adds to the application layout. */
export interface RuntimeDrawerConfig {
  id: string;
  ariaLabels?: {
    content?: string;
    drawerName?: string;
    triggerButton?: string;
    closeButton?: string;
    resizeHandle?: string;
  } | null;
  /** The icon is SVG markup. */
  trigger?: { iconSvg: string };
  badge?: boolean;
  resizable?: boolean;
  /** In px. */
  defaultSize?: number;
  /** Higher ones come first. */
  orderPriority?: number;
  defaultActive?: boolean;
  mountContent(container: HTMLElement): void;
  unmountContent(container: HTMLElement): void;
  onResize?: ComponentEventHandler<{ size: number; id: string }>;
}

type DrawersListener = (drawers: readonly RuntimeDrawerConfig[]) => void;
type DrawerUpdate = Pick<RuntimeDrawerConfig, 'id' | 'badge' | 'resizable' | 'defaultSize'>;

export class PluginDrawersController {
  private drawers: readonly RuntimeDrawerConfig[] = [];
  private listener: DrawersListener | undefined;
  private readonly notify = debounce(() => this.listener?.(this.drawers), 0);

  readonly publicMembers = {
    registerDrawer: (drawer: RuntimeDrawerConfig) => {
      this.drawers = [...this.drawers, drawer];
      this.notify();
    },
    updateDrawer: ({ id, badge, resizable, defaultSize }: DrawerUpdate) => {
      const drawer = this.drawers.find((other) => other.id === id);
      if (!drawer) throw new Error(`[KelvraUi] [runtime drawers] drawer with id ${id} not found`);
      // The update comes from a script that no compiler checked.
      const updated: RuntimeDrawerConfig = {
        ...drawer,
        // They belong to the record that was registered, which may be an instance of a class.
        mountContent: (container) => drawer.mountContent(container),
        unmountContent: (container) => drawer.unmountContent(container),
        onResize: (event) => drawer.onResize?.(event),
        ...(typeof badge === 'boolean' && { badge }),
        ...(typeof resizable === 'boolean' && { resizable }),
        ...(typeof defaultSize === 'number' && { defaultSize }),
      };
      this.drawers = this.drawers.map((other) => (other === drawer ? updated : other));
      this.notify();
    },
  };

  readonly internalMembers = {
    clearRegisteredDrawers: () => {
      this.drawers = [];
    },
    onDrawersRegistered: (listener: DrawersListener) => {
      if (this.listener) {
        console.warn('[KelvraUi] [runtime drawers] multiple app layout instances detected');
      }
      this.listener = listener;
      this.notify();
      return () => {
        // A layout that leaves late must not silence the one that has taken its place.
        if (this.listener === listener) this.listener = undefined;
      };
    },
  };
}
