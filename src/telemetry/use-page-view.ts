import { useEffect } from 'react';

/** Learns which page is on screen. Most hosts have nobody who wants to know. */
export interface PageViewRecorder {
  recordPageView(pageName: string): void;
}

let recorder: PageViewRecorder | undefined;

export function setPageViewRecorder(newRecorder: PageViewRecorder | undefined) {
  recorder = newRecorder;
}

/** Every page names itself once through this hook. */
export function usePageView(pageName: string) {
  useEffect(() => {
    if (pageName) recorder?.recordPageView(pageName);
  }, [pageName]);
}
