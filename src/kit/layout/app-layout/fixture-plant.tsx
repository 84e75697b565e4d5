import type { ReactNode } from 'react';
import { Container } from '#src/kit/display/panels/container/container';
import { Header } from '#src/kit/display/panels/header/header';
import { Box } from '#src/kit/display/text/box/box';
import { Link } from '#src/kit/display/text/link/link';
import { SpaceBetween } from '../space-between/space-between';
import { AppLayout } from './app-layout';
import type { AppLayoutProps } from './app-layout-props';
import { fixtureDrawer, fixtureLabels } from './fixture-layout';

export function Panel({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Box padding="l">
      <SpaceBetween size="s">
        <Box variant="h2" padding="n">
          {title}
        </Box>
        {children}
      </SpaceBetween>
    </Box>
  );
}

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

/** A page with something in each of its parts. */
export function Plant(props: AppLayoutProps) {
  return (
    <AppLayout
      // Only one layout of a page can have the drawers of its plugins.
      __disableRuntimeDrawers
      ariaLabels={fixtureLabels}
      breadcrumbs="North works"
      navigation={
        <Panel title="Plant">
          {['Assets', 'Gateways', 'Users'].map((name) => (
            <Link key={name} href={`#${name}`}>
              {name}
            </Link>
          ))}
        </Panel>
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
