import { useEffect } from 'react';

/** Learns which page is on screen. Most hosts have nobody who wants to know. */
export interface PageViewRecorder {
  recordPageView(pageName: string): void;
}

let recorder: PageViewRecorder | undefined;
let latestPage = '';
let notePageView = () => {};

/** Ends when a page is on screen for the first time. */
export const firstPageView = new Promise<void>((resolve) => {
  notePageView = resolve;
});

/** The recorder comes after the first page, and is told of the latest at once. */
export function setPageViewRecorder(newRecorder: PageViewRecorder | undefined) {
  recorder = newRecorder;
  if (latestPage) recorder?.recordPageView(latestPage);
}

/** Records a page once, as soon as the user has gone there. Its code may still be on the way. */
export function usePageView(pageName: string, hasArrived = true) {
  useEffect(() => {
    if (!pageName) return;
    latestPage = pageName;
    recorder?.recordPageView(pageName);
  }, [pageName]);
  useEffect(() => {
    if (pageName && hasArrived) notePageView();
  }, [pageName, hasArrived]);
}
