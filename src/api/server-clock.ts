/** How far the server's clock is ahead of this device's. */
let ahead = 0;

/** The headers of an answer tell whole seconds. */
const headerStepMs = 1000;

/** Whether a cache may have kept an answer, which then tells the time of its day. */
function mayBeOld(headers: Headers): boolean {
  const isKept = /max-age=0*[1-9]|immutable/.test(headers.get("cache-control") ?? "");
  return isKept || ["age", "expires", "last-modified"].some((name) => headers.has(name));
}

/**
 * Takes the server's time from an answer. It counts only where it proves this device's clock wrong: neither a slow line nor
 * the header's whole seconds move a clock that may well be right.
 */
export function noteServerTime(headers: Headers, sentAt: number): void {
  if (mayBeOld(headers)) return;
  const told = Date.parse(headers.get("date") ?? "");
  if (Number.isNaN(told)) return;
  const least = told - Date.now();
  const most = told + headerStepMs - sentAt;
  if (ahead >= least && ahead <= most) return;
  ahead = least <= 0 && most >= 0 ? 0 : Math.round((least + most) / 2);
}

/** How far the server's own clock may be from `serverNow`. */
export const clockToleranceMs = 5000;

/**
 * The time by which the server judges what ends, runs out or is new: everything that is compared with a time of the
 * server's is compared with this one. This device's own clock may be minutes off.
 */
export function serverNow(): number {
  return Date.now() + ahead;
}
