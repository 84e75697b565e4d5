import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Badge } from './badge/badge';
import { StatusIndicator } from './status-indicator/status-indicator';

test.each([
  ['badge', Badge],
  ['status', StatusIndicator],
])('a long text beside a %s leaves it room for its word', async (_, Status) => {
  await render(
    <div style={{ display: 'flex', alignItems: 'start', inlineSize: 200, lineHeight: '18px' }}>
      <p>Cooling water pump of the second rolling mill, drive end</p>
      <Status data-testid="status">Maintenance</Status>
    </div>,
  );
  expect(page.getByTestId('status').element().clientHeight).toBeLessThan(30);
});
