/*
 * Checks in a real browser how containers stick, take part in a funnel and become tab stops, as
 * much of this depends on layout and scrolling. The sticky cases render `InternalContainer`
 * directly, because the options they set are not among the public props; the others go through
 * `Container`. Results that follow a resize or a scroll are polled, since they arrive some time
 * after the action.
 */
import { type ComponentProps, type ReactNode, useContext } from 'react';
import { afterEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FunnelContext } from '#src/kit/core/contexts/funnel';
import { InModalContext } from '#src/kit/core/contexts/in-modal';
import { STICKY_OFFSET_VARIABLES } from '#src/kit/core/looks/custom-properties';
import { Header } from '../header/header';
import { Container } from './container';
import { ContainerStickyStateContext } from './container-context';
import { InternalContainer } from './internal-container';

// The sticky cases resize the viewport, which outlasts a single test. Without this a later one
// could run at the width of a phone.
afterEach(() => page.viewport(1280, 800));

const mainArea = { overflow: 'auto', [STICKY_OFFSET_VARIABLES.top]: '40px' };
const inMain = (container: ReactNode) => <main style={mainArea}>{container}</main>;
/**
 * Puts a second scrolling area between `main` and the container, so that the offset set on `main`
 * must no longer count.
 */
const inScrollArea = (container: ReactNode) => inMain(<div style={{ overflow: 'auto' }}>{container}</div>);

// A row holds the end of the test's name, the viewport width, the props, the surroundings and the
// expected stop. 689 and 688 lie on either side of the phone breakpoint. In the last row the
// phone's offset is taken off: 50 - 20 = 30px.
test.each<[string, number, ComponentProps<typeof InternalContainer>, typeof inMain, string]>([
  ['below the bars of the page', 689, {}, inMain, '40px'],
  ['not at all on a phone', 688, {}, inMain, 'nowhere'],
  ['at the top of an area that scrolls by itself', 689, {}, inScrollArea, '0px'],
  ['where it is told to', 689, { __stickyOffset: 0 }, inMain, '0px'],
  [
    'higher on a phone, where it may be sticky',
    688,
    { __stickyOffset: 50, __mobileStickyOffset: 20, __disableStickyMobile: false },
    inMain,
    '30px',
  ],
])('a sticky header stops %s', async (_, width, props, surround, top) => {
  await render(surround(<InternalContainer {...props} __stickyHeader header={<i>Header</i>} />));
  await page.viewport(width, 800);
  // The header area is the direct parent of the `<i>` as long as `__darkHeader` is off, which
  // would put a wrapper between them.
  const area = page.getByText('Header').element().parentElement as HTMLElement;
  // A computed `top` says nothing about sticking unless the position is sticky, so other positions
  // give a word that no pixel value equals.
  const getStop = () => {
    const style = getComputedStyle(area);
    return style.position === 'sticky' ? style.top : 'nowhere';
  };
  await expect.poll(getStop).toBe(top);
});

/**
 * Has to be rendered as the header, since the container provides this context around its header
 * area alone.
 */
function StickyState() {
  return useContext(ContainerStickyStateContext).isStuck ? 'stuck' : 'in place';
}

test('the header learns when it stays behind while its container scrolls on', async () => {
  const { container } = await render(
    <div style={{ blockSize: 200, overflow: 'auto' }}>
      <InternalContainer __stickyHeader __disableStickyMobile={false} header={<StickyState />}>
        <div style={{ blockSize: 900 }} />
      </InternalContainer>
    </div>,
  );
  await expect.element(page.getByText('in place')).toBeVisible();
  // 100 px is well short of the 900 px of content, so the container is still in view and its
  // header has to stay behind.
  container.firstElementChild?.scrollTo(0, 100);
  await expect.element(page.getByText('stuck')).toBeInViewport();
  container.firstElementChild?.scrollTo(0, 0);
  await expect.element(page.getByText('in place')).toBeVisible();
});

function InFunnel({ children }: { children: ReactNode }) {
  return (
    <FunnelContext value={{ ...useContext(FunnelContext), funnelInteractionId: 'f1', isInFunnel: true }}>
      {children}
    </FunnelContext>
  );
}

test('of containers within one another only the outer one is a funnel’s sub-step, and none in a dialog', async () => {
  await render(
    <InFunnel>
      <Container data-testid="outer" header={<Header>Alarm limits</Header>}>
        <Container data-testid="inner">Velocity</Container>
      </Container>
      <InModalContext value={{ isInModal: true }}>
        <Container data-testid="in dialog">Delete?</Container>
      </InModalContext>
    </InFunnel>,
  );
  const isSubStep = (id: string) =>
    page.getByTestId(id).element().hasAttribute('data-analytics-funnel-substep');
  expect(['outer', 'inner', 'in dialog'].map(isSubStep)).toEqual([true, false, false]);
  expect(document.querySelector('[data-analytics-funnel-key="substep-name"]')?.textContent).toBe(
    'Alarm limits',
  );
});

test('content that scrolls is a tab stop, and no other', async () => {
  const show = (blockSize: number) => (
    <div style={{ blockSize: 200 }}>
      <Container fitHeight>
        <div style={{ blockSize }} />
      </Container>
    </div>
  );
  // 900 px of content overflow the 200 px box, so keyboard users need a stop to scroll it. 50 px
  // fit, and the stop has to go again.
  const { container, rerender } = await render(show(900));
  const tabStops = () => container.querySelectorAll('[tabindex="0"]').length;
  await expect.poll(tabStops).toBe(1);
  await rerender(show(50));
  await expect.poll(tabStops).toBe(0);
});
