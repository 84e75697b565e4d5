/**
 * For the `catch` of a request whose sender goes on without the answer. Telling the user of the failure isn't
 * its job: `sendRequest` has done so where it matters.
 */
export function ignoreFailure(): undefined {}
