/**
 * Does the work of one among several: its mistake goes to the browser's own report and keeps no other from theirs.
 * That of a promise, which nobody waits for, gets there by itself.
 */
export function runApart<Result>(work: () => Result): Result | undefined {
  try {
    return work();
  } catch (error) {
    reportError(error);
    return undefined;
  }
}
