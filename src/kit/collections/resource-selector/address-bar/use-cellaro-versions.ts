/*
 * Fetches the versions of one object and returns them as select options with a loading flag. The
 * last answer is stored together with its address, and both results come from comparing that
 * address with the current one. An answer for a former address thus counts as still loading and
 * its versions are not shown.
 */
import { useEffect, useState } from 'react';
import { makeCancellablePromise, PromiseCancelledSignal } from '#src/kit/core/events/cancellable-promise';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { CellaroVersion, FetchVersions } from '../cellaro-store';
import { splitCellaroUri, validateCellaroUri } from '../cellaro-uri';

interface VersionOption {
  value: string;
  label?: string;
}

/**
 * One shared array, so an empty result keeps the same identity from render to render.
 */
const NONE: readonly VersionOption[] = [];

/** The versions of the object at an address, and of no other. Without an address none are asked for. */
export function useCellaroVersions(fetchVersions: FetchVersions, uri: string | undefined) {
  const [answer, setAnswer] = useState<{ uri: string; versions: readonly VersionOption[] }>();
  const fetchLatest = useEventCallback(fetchVersions);
  const objectUri = uri !== undefined && namesObject(uri) ? uri : undefined;

  useEffect(() => {
    if (objectUri === undefined) return;
    const { bucket, path } = splitCellaroUri(objectUri);
    const request = makeCancellablePromise(fetchLatest(bucket, path));
    request.promise.then(
      (versions) => setAnswer({ uri: objectUri, versions: versions.map(toOption) }),
      (error) => {
        // A failed request is stored as an answer without versions, which ends the loading. A
        // cancelled one is ignored, since its address is no longer wanted.
        if (!(error instanceof PromiseCancelledSignal)) setAnswer({ uri: objectUri, versions: NONE });
      },
    );
    // Runs when the address changes or the component goes away, so that a late answer can't
    // overwrite a newer one.
    return request.cancel;
  }, [objectUri, fetchLatest]);

  // With neither an answer nor an address both sides are undefined and this is true, which is why
  // the versions below still need NONE to fall back on.
  const isAnswered = answer?.uri === objectUri;
  return {
    loading: objectUri !== undefined && !isAnswered,
    versions: (isAnswered && answer?.versions) || NONE,
  };
}

/**
 * A bucket alone has no path, and a path ending in a slash is a folder; neither has versions to
 * ask for.
 */
function namesObject(uri: string): boolean {
  const { bucket, path } = splitCellaroUri(uri);
  return !validateCellaroUri(uri) && bucket !== '' && path !== '' && !path.endsWith('/');
}

function toOption({ VersionId = '', LastModified }: CellaroVersion): VersionOption {
  return { value: VersionId, label: LastModified };
}
