// The package that the console publishes: its own version of the frame around a page, in plain elements.
document.currentScript.__kelvrauiExports__ = ({ React }) => {
  const element = React.createElement;

  // Gives a pair of name and component, ready for Object.fromEntries. What draw returns is spread
  // into separate children, so fixed children need no keys; the toolbar's buttons carry their own.
  const part = (name, draw) => [
    name,
    (props) => element('div', { className: 'published-part', 'data-part': name }, ...draw(props)),
  ];

  const button = (label, isPressed, onClick) =>
    element('button', { key: label, type: 'button', 'aria-pressed': isPressed, onClick }, label);

  const link = ({ text, href }) => element('a', { href }, text);

  // Calls itself for nested items and ends where an item has none. With no items at all it draws
  // an empty list.
  const list = (items = []) =>
    element(
      'ul',
      {},
      items.map((item, index) =>
        element('li', { key: index }, item.href ? link(item) : item.text, item.items && list(item.items)),
      ),
    );

  // Has a key because the toolbar places it among siblings that come and go.
  const path = ({ items }) => element('nav', { key: 'path', 'aria-label': 'Path' }, list(items));

  // Keeps no state of its own: what is open comes from the layout, and a button only calls the
  // layout's handler with the wanted value. The part is drawn anew when the layout passes changed
  // values.
  const drawToolbar = ({ appLayoutInternals: layout }) => [
    button('Navigation', layout.navigationOpen, () => layout.onNavigationToggle(!layout.navigationOpen)),
    layout.breadcrumbs,
    // The group itself shows nothing where a toolbar has taken its path over.
    layout.discoveredBreadcrumbs && path(layout.discoveredBreadcrumbs),
    ...layout.drawers.map(({ id, ariaLabels }) => {
      // With no active drawer the right side is undefined, so no drawer with an id is marked.
      const isActive = id === layout.activeDrawer?.id;
      const label = ariaLabels?.drawerName ?? id;
      // Pressing the active drawer's button passes null, which asks for it to be closed; any other
      // button passes its own drawer's id.
      return button(label, isActive, () => layout.onActiveDrawerChange(isActive ? null : id));
    }),
  ];

  const drawChildren = ({ children }) => [children];
  const drawWithHeader = ({ header, children }) => [element('b', {}, header), children];

  // The names are the keys under which the loader of this script finds the components, so renaming
  // one breaks that lookup.
  return Object.fromEntries([
    part('AppLayoutToolbar', drawToolbar),
    part('AppLayoutNavigation', ({ appLayoutInternals: layout }) => [
      layout.navigationOpen && layout.navigation,
    ]),
    part('AppLayoutDrawer', ({ appLayoutInternals: layout }) => [layout.activeDrawer?.content]),
    part('AppLayoutNotifications', drawChildren),
    part('AppLayoutSplitPanelBottom', drawChildren),
    part('AppLayoutSplitPanelSide', drawChildren),
    part('SplitPanel', drawWithHeader),
    part('Drawer', drawWithHeader),
    part('HelpPanel', drawWithHeader),
    part('BreadcrumbGroup', (props) => [path(props)]),
    part('SideNavigation', ({ header, items }) => [
      element('nav', { 'aria-label': header?.text }, header && element('b', {}, link(header)), list(items)),
    ]),
  ]);
};
