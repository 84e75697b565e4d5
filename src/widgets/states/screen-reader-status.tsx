import { ScreenReaderText } from '#src/kit/core/live-region/screen-reader-text';

/** Unseen, and read out whenever it changes. */
export function ScreenReaderStatus({ status }: { status: string | undefined }) {
  return (
    <ScreenReaderText role="status" aria-live="polite">
      {status}
    </ScreenReaderText>
  );
}
