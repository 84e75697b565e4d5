// The package that the console publishes: its own version of the frame around a page, in plain elements.
document.currentScript.__kelvrauiExports__ = ({ React }) => {
  const element = React.createElement;

  const link = ({ text, href }) => element('a', { href }, text);

  const list = (items = []) =>
    element(
      'ul',
      {},
      items.map((item, index) =>
        element('li', { key: index }, item.href ? link(item) : item.text, item.items && list(item.items)),
      ),
    );

  const part = (name, draw) => (props) =>
    element('div', { className: 'published-part', 'data-part': name }, draw(props));

  const named = (name) => [name, part(name, () => name)];

  return {
    ...Object.fromEntries(
      [
        'AppLayoutDrawer',
        'AppLayoutNavigation',
        'AppLayoutNotifications',
        'AppLayoutSplitPanelBottom',
        'AppLayoutSplitPanelSide',
        'AppLayoutToolbar',
        'Drawer',
        'HelpPanel',
        'SplitPanel',
      ].map(named),
    ),
    BreadcrumbGroup: part('BreadcrumbGroup', ({ items }) =>
      element('nav', { 'aria-label': 'Path' }, list(items)),
    ),
    SideNavigation: part('SideNavigation', ({ header, items }) =>
      element('nav', { 'aria-label': header?.text }, header && element('b', {}, link(header)), list(items)),
    ),
  };
};
