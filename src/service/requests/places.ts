/*
 * Looks up places, either one by its parameters or suggestions for a search. The first puts its
 * parameters into the target, the second sends them as a body; neither stores anything.
 */
import type { ServiceRequest } from '#src/model/wire-operations';
import { replyOf } from '../reply';
import { buildRequest } from '../request-handle';
import { restServiceTargets } from '../targets';

export function getPlaceRequest(params: ServiceRequest<'GetPlace'>) {
  return buildRequest({
    target: restServiceTargets.GET_PLACE(params),
    method: 'get',
    reply: replyOf('GetPlace', { Place: 'record' }),
  });
}

export function searchPlaceSuggestionsRequest(body: ServiceRequest<'SearchPlaceSuggestions'>) {
  return buildRequest({
    target: restServiceTargets.SEARCH_PLACE_SUGGESTIONS(),
    body,
    reply: replyOf('SearchPlaceSuggestions', { PlaceSummaries: 'list' }),
  });
}
