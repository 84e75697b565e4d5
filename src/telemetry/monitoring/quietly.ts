/** For the client's work on the page's own stack: a failure ends in a console line and gives nothing. */
export function quietly<Result>(work: () => Result): Result | undefined {
  try {
    return work();
  } catch (error) {
    console.error(`Monitoring failed: ${error}`);
    return undefined;
  }
}
