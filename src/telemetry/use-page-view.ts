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

/** Every page names itself once through this hook. */
export function usePageView(pageName: string) {
  useEffect(() => {
    if (!pageName) return;
    latestPage = pageName;
    notePageView();
    recorder?.recordPageView(pageName);
  }, [pageName]);
}
