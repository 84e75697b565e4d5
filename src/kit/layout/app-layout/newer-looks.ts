/** The looks that a page must ask for. Others never fetch them. */

export { VisualRefreshAppLayout } from './refresh/visual-refresh-app-layout';
export { ToolbarAppLayout } from './toolbar/toolbar-app-layout';
