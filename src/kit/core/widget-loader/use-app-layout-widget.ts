import { type RefObject, useEffect, useState } from 'react';

/** Components by the names under which the widget publishes them. */
export type WidgetParts = Readonly<Record<string, unknown>>;

/** One load for all components of a page, also for those that mount after it has failed. */
const widgetLoadsByDocument = new WeakMap<Document, Promise<WidgetParts | undefined>>();

/**
 * The parts of the page frame that a hosting console publishes, so that all of its pages show the same one. There
 * are none while they load; the fallback stands for them when that fails.
 */
export function useAppLayoutWidget(
  element: RefObject<HTMLElement | null>,
  fallback: WidgetParts,
): WidgetParts {
  const [parts, setParts] = useState<WidgetParts>({});
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page's widget is loaded once, for good.
  useEffect(() => {
    let isGone = false;
    getWidget(element.current?.ownerDocument ?? document).then((loaded) => {
      if (!isGone) setParts(loaded ?? fallback);
    });
    return () => {
      isGone = true;
    };
  }, []);
  return parts;
}

function getWidget(page: Document) {
  const load = widgetLoadsByDocument.get(page) ?? loadWidget(page);
  widgetLoadsByDocument.set(page, load);
  return load;
}

async function loadWidget(page: Document): Promise<WidgetParts | undefined> {
  try {
    const { loadAppLayoutWidget } = await import('./load-app-layout-widget');
    return await loadAppLayoutWidget(page);
  } catch (error) {
    console.warn('Failed to load app layout widget', error);
    return undefined;
  }
}
