import { useEffect, useRef, useState } from 'react';
import type { RequestStatus } from '#src/shared/request-status';
import { useEventCallback } from '#src/shared/use-event-callback';
import { ignoreFailure } from '../ignore-failure';
import { isCancel, RequestError } from '../request-error';
import type { RequestHandle } from '../request-handle';
import { getErrorMessage } from '../service-errors';

interface RequestState<Data> {
  status: RequestStatus;
  /** Of the last request that succeeded. */
  data?: Data;
  /** Of the last request that failed. */
  errorMessage?: string;
}

interface RequestSlot<Body, Data> extends RequestState<Data> {
  doRequest: (body: Body) => Promise<Data>;
  cancel: () => void;
}

/**
 * Ties the requests of one builder to a component, one at a time: a new one cancels the one before, and so does
 * the end of the component. With an initial body it starts by itself, again whenever that body changes.
 */
export function useRequest<Body = void, Data = unknown>(
  toRequest: (body: Body) => RequestHandle<Data>,
  initialBody?: Body,
): RequestSlot<Body, Data> {
  const [state, setState] = useState<RequestState<Data>>({ status: 'INITIALIZING' });
  const current = useRef<RequestHandle<Data>>(undefined);
  useEffect(() => () => current.current?.cancel(), []);

  const doRequest = useEventCallback(async (body: Body) => {
    const request = toRequest(body);
    current.current?.cancel();
    current.current = request;
    const change = (changed: Partial<RequestState<Data>>) => {
      if (current.current === request) setState((before) => ({ ...before, ...changed }));
    };
    change({ status: 'LOADING' });
    try {
      const { data } = await request.doRequest();
      change({ status: 'SUCCESS', data });
      return data;
    } catch (error) {
      if (!isCancel(error)) {
        change({
          status: 'ERROR',
          ...(error instanceof RequestError && { errorMessage: getErrorMessage(error) }),
        });
      }
      throw error;
    }
  });

  const cancel = useEventCallback(() => {
    if (!current.current) return;
    current.current.cancel();
    current.current = undefined;
    setState((before) => ({ ...before, status: 'CANCELED' }));
  });

  const initialText = JSON.stringify(initialBody);
  const sendInitialBody = useEventCallback(() => {
    if (initialBody !== undefined) doRequest(initialBody).catch(ignoreFailure);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a body of the same content is the same request
  useEffect(sendInitialBody, [initialText]);

  return { ...state, doRequest, cancel };
}
