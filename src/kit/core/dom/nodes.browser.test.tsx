/*
 * Runs the node helpers on real elements: the search upwards, nodes from a frame's window, and
 * content tied to its opener by a referrer id.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { belongsToTree, findAncestor, isHtmlElement } from './nodes';

test('a search upwards tests its start and then only HTML elements', async () => {
  const { container } = await render(
    <p>
      <svg aria-hidden="true">
        <g>
          <circle />
        </g>
      </svg>
    </p>,
  );
  const tested: string[] = [];
  const circle = container.querySelector('circle') as SVGElement;
  const found = findAncestor(circle, (node) => {
    tested.push(node.nodeName);
    return node.nodeName === 'DIV';
  });
  // The `g` and `svg` between them are passed over, as they aren't HTML elements.
  expect(tested).toEqual(['circle', 'P', 'DIV']);
  expect(found).toBe(container);
});

test('nodes of another window are recognised too', async () => {
  const { container } = await render(<iframe title="Other window" />);
  const other = container.querySelector('iframe')?.contentDocument;
  expect(isHtmlElement(other?.body)).toBe(true);
  // `instanceof` fails for another window's nodes, so properties decide. An outermost `svg` has
  // null as its `ownerSVGElement`, and `typeof null` is "object", which rules it out; on an HTML
  // element the property is undefined.
  expect(isHtmlElement(other?.createElementNS('http://www.w3.org/2000/svg', 'svg'))).toBe(false);
  expect(isHtmlElement(other)).toBe(false);
});

test('content shown elsewhere belongs to the element that opened it, and to what holds it there', async () => {
  const { getByText, getByTestId } = await render(
    <>
      <div data-testid="owner">
        <button type="button" id="opener">
          Open
        </button>
      </div>
      <ul data-testid="list" data-kelvraui-referrer-id="opener">
        <li>Item</li>
      </ul>
      <p data-kelvraui-referrer-id="gone">Lost</p>
    </>,
  );
  const item = getByText('Item').element();
  expect(belongsToTree(getByTestId('owner').element(), item)).toBe(true);
  // The search upwards meets the list as the container before its referrer id counts, so the
  // opener isn't looked up.
  expect(belongsToTree(getByTestId('list').element(), item)).toBe(true);
  // No element has the id "gone", so the paragraph's own place in the page decides.
  expect(belongsToTree(document.body, getByText('Lost').element())).toBe(true);
  expect(belongsToTree(document.body, null)).toBe(false);
});
