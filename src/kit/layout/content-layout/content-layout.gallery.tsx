/*
 * Shows a page's main part with a header and a container, varied by the ground behind the header,
 * the overlap, the header variant and the width. All states start from the same page and add or
 * replace single props.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Button } from '#src/kit/display/buttons/button/button';
import { Flashbar } from '#src/kit/display/messages/flashbar/flashbar';
import { Container } from '#src/kit/display/panels/container/container';
import { Header } from '#src/kit/display/panels/header/header';
import { BreadcrumbGroup } from '../navigation/breadcrumbs/breadcrumb-group';
import { ContentLayout, type ContentLayoutProps } from './content-layout';

/**
 * Header and content are both present because the overlap needs them: without content the layout
 * turns it off by itself.
 */
const page: ContentLayoutProps = {
  header: (
    <Header variant="h1" description="All machines that keep the boilers running">
      Boiler house
    </Header>
  ),
  children: <Container header={<Header>Feed pump</Header>}>All positions are healthy.</Container>,
};
/**
 * Kept apart from the common page, so that only the state with all parts has breadcrumbs.
 */
const breadcrumbs = (
  <BreadcrumbGroup
    ariaLabel="Path"
    items={[
      { text: 'North works', href: '#/north-works' },
      { text: 'Boiler house', href: '#/boiler-house' },
    ]}
  />
);

/**
 * The state's props are spread last and therefore win over the common page and the padding. The
 * wrapper paints the page's background itself, which gives the header's ground something to stand
 * out from.
 */
function show(props: ContentLayoutProps) {
  return () => (
    <div
      style={{ inlineSize: 900, maxInlineSize: '100%', background: 'var(--kelvraui-color-background-page)' }}
    >
      <ContentLayout defaultPadding {...page} {...props} />
    </div>
  );
}

/**
 * The secondary header appears beside the header only because the common page supplies one.
 */
const entry: GalleryEntry = {
  family: 'Layout',
  title: 'Content layout',
  states: {
    'With all parts': show({
      breadcrumbs,
      notifications: <Flashbar items={[{ type: 'success', content: 'The gateway is online again.' }]} />,
      secondaryHeader: <Button>Add a machine</Button>,
    }),
    'On a ground of its own': show({
      // As a function, the background is worked out again on rendering with the current colour
      // mode. The state without overlap passes a plain string instead, which is the same in both
      // modes.
      headerBackgroundStyle: (mode) =>
        mode === 'dark'
          ? 'linear-gradient(90deg, #0a4a74, #1b2429)'
          : 'linear-gradient(90deg, #cfe8f7, #f1faff)',
    }),
    'Without overlap': show({ headerBackgroundStyle: '#f1faff', disableOverlap: true }),
    'With a divider': show({ headerVariant: 'divider' }),
    'In high contrast, where the look has it': show({ headerVariant: 'high-contrast' }),
    'No wider than 400 px': show({ maxContentWidth: 400 }),
  },
};

export default entry;
