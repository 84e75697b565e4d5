/*
 * Sets out the app layout in the situations that change its shape: with tools or drawers, under a
 * page header, beside a split panel, nested in another layout and on a phone. The states render
 * the same sample plant and override only the properties they are about; an explicit undefined
 * takes away a slot such as the breadcrumbs. The name of a state also decides the width of its
 * window.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { isAppLayoutToolbarEnabled } from '#src/kit/core/looks/visual-refresh';
import { Alert } from '#src/kit/display/messages/alert/alert';
import { Container } from '#src/kit/display/panels/container/container';
import { Header } from '#src/kit/display/panels/header/header';
import { Link } from '#src/kit/display/text/link/link';
import { ContentLayout } from '../content-layout/content-layout';
import { PumpDetails } from '../split-panel/fixture-split-panel';
import { plantDrawers as drawers, Plant } from './fixture-plant';

/**
 * Stands outside the layout, which is pointed to it by the selector "header". Its 48 px are what
 * the layout has to keep free, and being sticky it stays in view while the page scrolls.
 */
const pageHeader = (
  <header
    style={{
      position: 'sticky',
      top: 0,
      zIndex: 1000,
      height: 48,
      background: 'var(--kelvraui-color-primary)',
    }}
  />
);
const message = <Alert type="warning">Two gateways are offline.</Alert>;

const entry: GalleryEntry = {
  family: 'Layout',
  title: 'App layout',
  // The start of the name is what counts: "Phone with drawers" gets 360 px, "Drawers" gets 1140.
  // Renaming a phone state without that first word would show it at desk width.
  windowWidth: (stateName) => (stateName.startsWith('Phone') ? 360 : 1140),
  states: {
    'Navigation and tools': () => <Plant />,
    // This one passes the whole list; states that need a single drawer take a slice, which leaves
    // the shared list as it is.
    Drawers: () => <Plant drawers={drawers} />,
    'A form under a header, with a sticky message': () => (
      <>
        {pageHeader}
        <Plant
          headerSelector="header"
          contentType="form"
          drawers={drawers.slice(0, 1)}
          stickyNotifications
          notifications={message}
        />
      </>
    ),
    'One drawer beside a split panel': () => (
      <Plant drawers={drawers.slice(0, 1)} splitPanel={<PumpDetails />} />
    ),
    'Content that scrolls by itself': () => (
      <Plant
        disableBodyScroll
        navigationHide
        toolsHide
        breadcrumbs={<Link href="#works">North works</Link>}
      />
    ),
    'A header on a dark ground, in the newer looks': () => (
      <Plant headerVariant="high-contrast" drawers={drawers} notifications={message} />
    ),
    'One in the content of another, with a toolbar': () =>
      isAppLayoutToolbarEnabled() ? (
        <Plant
          toolsHide
          contentHeader={undefined}
          disableContentPaddings
          content={<Plant navigationHide breadcrumbs={undefined} drawers={drawers} />}
        />
      ) : (
        'Other looks have no toolbar to share.'
      ),
    'A page with a layout of its own': () => (
      <Plant
        disableContentPaddings
        contentHeader={undefined}
        breadcrumbs={undefined}
        content={
          <ContentLayout
            defaultPadding
            breadcrumbs={<Link href="#works">North works</Link>}
            header={<Header variant="h1">Boiler house</Header>}
            headerVariant="high-contrast"
          >
            <Container header={<Header>Feed pump</Header>}>All positions are healthy.</Container>
          </ContentLayout>
        }
      />
    ),
    // The same element as in the first state, so any difference between the two comes from the
    // width.
    Phone: () => <Plant />,
    'Phone with drawers': () => <Plant drawers={drawers} />,
    'Phone with a message, and content that scrolls by itself': () => (
      <>
        {pageHeader}
        <Plant headerSelector="header" disableBodyScroll notifications={message} />
      </>
    ),
  },
};

export default entry;
