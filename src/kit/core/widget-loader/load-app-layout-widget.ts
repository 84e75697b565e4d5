import * as React from 'react';
import * as ReactDOM from 'react-dom';
import { consoleNames } from '../console/settings';
import { loadQuentaModule } from './load-quenta-module';
import type { WidgetParts } from './use-app-layout-widget';

/** What the widget draws itself with, as two copies of React on one page would not know of each other. */
const runtime = {
  [consoleNames.runtime.components]: React,
  [consoleNames.runtime.renderer]: ReactDOM,
};

type WidgetExports = (given: typeof runtime) => WidgetParts;

export async function loadAppLayoutWidget(page: Document): Promise<WidgetParts> {
  const exports = await loadQuentaModule(page, {
    packageName: '@orvanta/kelvraui-widget-app-layout',
    majorVersion: '3',
  });
  return (exports as WidgetExports)(runtime);
}
