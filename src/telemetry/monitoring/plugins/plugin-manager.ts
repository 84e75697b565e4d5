import { type PluginContext, RumPlugin } from './rum-plugin';

/** Holds the client's plugins in the order of their loading. They are found by their full or their short id. */
export class PluginManager {
  private readonly plugins = new Map<string, RumPlugin>();

  constructor(private readonly context: PluginContext) {}

  addPlugin(plugin: RumPlugin) {
    const id = plugin.getPluginId();
    if (this.hasPlugin(id)) throw new Error(`Plugin "${id}" already defined in the PluginManager`);
    this.plugins.set(id, plugin);
    plugin.load(this.context);
  }

  hasPlugin(id: string): boolean {
    return this.getPlugin(id) !== undefined;
  }

  getPlugin(id: string): RumPlugin | undefined {
    return this.plugins.get(id) ?? this.plugins.get(RumPlugin.generatePluginId(id));
  }

  updatePlugin(id: string, data: unknown) {
    this.getPlugin(id)?.update?.(data);
  }

  record(id: string, data: unknown) {
    const plugin = this.getPlugin(id);
    if (!plugin?.record) throw new Error('Kelvra RUM Client record: Invalid plugin ID');
    plugin.record(data);
  }

  enable() {
    for (const plugin of this.plugins.values()) plugin.enable();
  }

  disable() {
    for (const plugin of this.plugins.values()) plugin.disable();
  }
}
