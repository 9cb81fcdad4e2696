/** Waits before each further try of an image that did not load. */
export const imageRetryDelaysMs = [500, 1_000, 2_000, 4_000, 8_000, 15_000, 30_000] as const;

/** A new address for every further try, since the browser remembers the failed one. */
export function appendImageRetryParameter(url: string, attempt: number): string {
  if (attempt <= 0) return url;
  return `${url}${url.includes("?") ? "&" : "?"}image_retry=${attempt}`;
}
