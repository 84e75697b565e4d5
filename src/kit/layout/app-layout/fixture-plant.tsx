/*
 * Builds a filled-in sample page for the app layout, with something to show in the breadcrumbs,
 * the side navigation, the help panel, the header and the content. Plant renders the page and lets
 * its caller replace any part through props. The list of drawers is separate: Plant does not use
 * it by itself, so a caller that wants drawers on the page has to hand them over. Panel gives the
 * help text and the drawers' contents the same padded body under a title.
 */
import type { ReactNode } from 'react';
import { Container } from '#src/kit/display/panels/container/container';
import { Header } from '#src/kit/display/panels/header/header';
import { Box } from '#src/kit/display/text/box/box';
import { BreadcrumbGroup } from '../navigation/breadcrumbs/breadcrumb-group';
import { SideNavigation } from '../navigation/side/side-navigation';
import { SpaceBetween } from '../space-between/space-between';
import { AppLayout } from './app-layout';
import type { AppLayoutProps } from './app-layout-props';
import { fixtureDrawer, fixtureLabels } from './fixture-layout';

export function Panel({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Box padding="l">
      <SpaceBetween size="s">
        {/* Clear of the button that closes the panel. */}
        <Box variant="h2" padding={{ vertical: 'n', right: 'xl' }}>
          {title}
        </Box>
        {children}
      </SpaceBetween>
    </Box>
  );
}

/**
 * Each row holds a name, an icon and further traits. The const assertion keeps the icon names as
 * literal types instead of widening them to string. The trigger and the content follow the spread,
 * so a trait of either name would be overwritten.
 */
export const plantDrawers = (
  [
    ['Notes', 'edit', { resizable: true, defaultSize: 320 }],
    ['Alarms', 'notification', { badge: true }],
    ['History', 'calendar', {}],
    ['Settings', 'settings', { badge: true }],
  ] as const
).map(([name, iconName, traits]) =>
  fixtureDrawer(name, {
    ...traits,
    trigger: { iconName },
    content: <Panel title={name}>Nothing new since the last shift.</Panel>,
  }),
);

/**
 * Turns 'Assets' into { text: 'Assets', href: '#Assets' }, the form that activeHref below has to
 * match. The text is not encoded, so a space in it stays in the href.
 */
const makeLink = (text: string) => ({ text, href: `#${text}` });

/** A page with something in each of its parts. */
export function Plant(props: AppLayoutProps) {
  // The caller's props are spread last and win over the sample values, even where one is passed as
  // undefined.
  return (
    <AppLayout
      // Only one layout of a page can have the drawers of its plugins.
      __disableRuntimeDrawers
      ariaLabels={fixtureLabels}
      breadcrumbs={<BreadcrumbGroup ariaLabel="Path" items={['North works', 'Boiler house'].map(makeLink)} />}
      navigation={
        <SideNavigation
          header={makeLink('Plant')}
          activeHref="#Assets"
          items={['Assets', 'Gateways', 'Users'].map((name) => ({ type: 'link', ...makeLink(name) }))}
        />
      }
      tools={<Panel title="Help">A position is a place on a machine where a sensor sits.</Panel>}
      contentHeader={<Header variant="h1">Boiler house</Header>}
      content={
        <SpaceBetween size="l">
          {['Feed pump', 'Exhaust fan', 'Compressor', 'Conveyor', 'Mixer'].map((name) => (
            <Container key={name} header={<Header>{name}</Header>}>
              All positions are healthy.
            </Container>
          ))}
        </SpaceBetween>
      }
      {...props}
    />
  );
}
