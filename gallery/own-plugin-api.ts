// Frames share the plugin interface of the page around them, and with it one toolbar for all of their layouts. Each
// state of the gallery stands for a page of its own, so this has to run before the kit looks for that interface.
Object.assign(window, { [Symbol.for('kelvraui-plugin-api')]: {} });
