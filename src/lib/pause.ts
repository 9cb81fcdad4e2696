/**
 * Resolves once the timer fires and never rejects; the wait cannot be cut short.
 */
export const pause = (lengthMs: number): Promise<void> =>
  new Promise((resolve) => setTimeout(resolve, lengthMs));
