import type { PageIdFormat } from '../../rum-config';
import { PatchingPlugin, patch } from '../patching-plugin';

const pageIds: Record<PageIdFormat, (address: Location) => string> = {
  PATH: ({ pathname }) => pathname,
  HASH: ({ hash }) => hash,
  PATH_AND_HASH: ({ pathname, hash }) => pathname + hash,
};

/** Takes every change of the address for a page view. */
export class PageViewPlugin extends PatchingPlugin {
  constructor() {
    super('page-view');
    this.enable();
  }

  protected readonly patches = (['pushState', 'replaceState'] as const).map((name) =>
    patch(History.prototype, name, (changeState) => {
      const { recordPage } = this;
      return function (this: History, ...parameters) {
        changeState.apply(this, parameters);
        recordPage();
      };
    }),
  );

  protected override onload() {
    window.addEventListener('popstate', this.recordPage);
    this.recordPage();
  }

  private readonly recordPage = () =>
    this.context?.recordPageView(pageIds[this.context.config.pageIdFormat](location));
}
