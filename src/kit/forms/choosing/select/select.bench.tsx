import { makeMotors } from '#gallery/sample-options';
import { KeyCodes } from '#src/kit/core/events/keys';
import { type Figure, measureChange, mountMeasured } from '#src/shared/benchmark';
import { Select } from './select';

/** In milliseconds. What takes longer is felt as a wait. */
const NOTICEABLE = 100;

export default async function measureSelects(): Promise<Figure[]> {
  return [...(await measureSelect(60, false)), ...(await measureSelect(10_000, true))];
}

async function measureSelect(count: number, virtualScroll: boolean): Promise<Figure[]> {
  const { container, unmount } = mountMeasured(
    <Select options={makeMotors(count)} filteringType="auto" virtualScroll={virtualScroll} />,
  );
  let mostRows = 0;
  /** A virtual list goes on when the browser reports its size and scrolling, so that work is added. */
  async function measure(name: string, change: () => void): Promise<Figure> {
    let value = measureChange(change);
    for (let frame = 0; frame < 3; frame++) value += await measureNextFrame();
    mostRows = Math.max(mostRows, container.querySelectorAll('[role=option]').length);
    return { name: `${count} options: ${name}`, value, limit: NOTICEABLE };
  }

  container.querySelector('button')?.focus();
  const figures = [
    await measure('open', () => press(KeyCodes.enter)),
    await measure('jump to the end', () => press(KeyCodes.end)),
    await measure('filter by a letter that all have', () => document.execCommand('insertText', false, 'r')),
    await measure('filter by a number', () => document.execCommand('insertText', false, ' 5')),
  ];
  unmount();
  const limit = virtualScroll ? 59 : undefined;
  return [
    ...figures,
    { name: `${count} options: most rows on the page`, value: mostRows, unit: 'rows', limit },
  ];
}

function press(keyCode: number) {
  document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { keyCode, bubbles: true }));
}

/** From the start of the next frame until the page is free again. */
async function measureNextFrame(): Promise<number> {
  await new Promise(requestAnimationFrame);
  const start = performance.now();
  await new Promise((resolve) => setTimeout(resolve));
  return performance.now() - start;
}
