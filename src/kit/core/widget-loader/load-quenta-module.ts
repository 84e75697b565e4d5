import { fetchQuentaMetadata, type QuentaAsset, type QuentaMetadataRequest } from './fetch-quenta-metadata';

interface WidgetScript extends HTMLScriptElement {
  /** Set by a script of a published package on its own element. */
  __kelvrauiExports__?: unknown;
  /** Set on the elements that are made here, for whoever wants the same script later. */
  __kelvrauiLoadPromise__?: Promise<unknown>;
}

/** Adds a package that the console publishes to the page, and returns what its script exports. */
export async function loadQuentaModule(page: Document, request: QuentaMetadataRequest): Promise<unknown> {
  const { basePath, metadata } = await fetchQuentaMetadata(request);
  const find = (tag: string) => {
    const asset = metadata.assets?.find((candidate) => candidate.tag === tag);
    if (!asset) throw new Error(`${request.packageName} has no ${tag}`);
    return { ...asset, address: new URL(asset.path, basePath).href };
  };
  const [stylesheet, script] = [find('link'), find('script')];

  if (![...page.querySelectorAll('link')].some(({ href }) => href === stylesheet.address)) {
    const link = page.createElement('link');
    Object.assign(link, { rel: 'stylesheet', href: stylesheet.address });
    applyWidgetAssetAttributes(link, stylesheet.htmlAttributes);
    page.head.append(link);
  }

  const present = [...page.querySelectorAll<WidgetScript>('script')].find(
    ({ src }) => src === script.address,
  );
  if (present) return present.__kelvrauiLoadPromise__;
  const element: WidgetScript = page.createElement('script');
  element.src = script.address;
  applyWidgetAssetAttributes(element, script.htmlAttributes);
  element.__kelvrauiLoadPromise__ = new Promise((resolve, reject) => {
    element.onerror = () => reject(new Error('Failed to load module'));
    element.onload = () =>
      element.__kelvrauiExports__
        ? resolve(element.__kelvrauiExports__)
        : reject(new Error('Failed to initialize script'));
  });
  page.head.append(element);
  return element.__kelvrauiLoadPromise__;
}

/** Before the element is in the page: what the browser checks the file against counts only then. */
function applyWidgetAssetAttributes(element: HTMLElement, attributes: QuentaAsset['htmlAttributes'] = []) {
  element.setAttribute('data-kelvraui-app-layout-widget', 'true');
  for (const { name, value } of attributes) element.setAttribute(name, value);
}
