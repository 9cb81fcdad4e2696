import { HttpError } from "./request";
import { clockToleranceMs, serverNow } from "./server-clock";

/**
 * Whether a request has ended without an answer of the server's: the line broke, or something in between gave up. The
 * server may have done it all the same.
 */
export function isUnanswered(error: unknown): boolean {
  if (error instanceof HttpError)
    return error.code === "HTTP_ERROR" && [502, 503, 504].includes(error.status);
  return error instanceof TypeError || (error instanceof DOMException && error.name === "TimeoutError");
}

const doubtful = new WeakSet<object>();

/** Notes that nobody could find out either what has come of a request without an answer. */
export function noteDoubt(error: unknown): void {
  if (error instanceof Error) doubtful.add(error);
}

/** Whether what has failed may have been done all the same. */
export const isInDoubt = (error: unknown): boolean => error instanceof Error && doubtful.has(error);

/**
 * Makes or changes something whose answer may be lost: then `find` asks the server whether it is there, and gives it. Only
 * what is known not to have been done fails, so that nobody does it twice.
 */
export async function doOnce<Result>(
  act: () => Promise<Result>,
  find: () => Promise<Result | undefined>,
): Promise<Result> {
  try {
    return await act();
  } catch (error) {
    if (!isUnanswered(error)) throw error;
    const done = await find().catch(() => void noteDoubt(error));
    if (done === undefined) throw error;
    return done;
  }
}

/** Whether there is nothing any more where something was to be changed: somebody else, or another device, was first. */
export const isGone = (error: unknown): boolean =>
  error instanceof HttpError && (error.status === 404 || error.status === 410);

/** `doOnce` for taking something away, which may have gone elsewhere already: then nothing is left to do. */
export async function removeOnce(
  remove: () => Promise<unknown>,
  findGone: () => Promise<boolean>,
): Promise<void> {
  try {
    await doOnce(remove, async () => (await findGone()) || undefined);
  } catch (error) {
    if (!isGone(error)) throw error;
  }
}

/**
 * `doOnce` for making what has a name of its own. Where the line breaks, browsers send a request once more by themselves, and
 * that one is refused, as the first has taken the name. `find` gives only what may have been made by this very person, and is as
 * they want it now: they may have changed their mind between two tries.
 */
export async function makeOnce<Made>(
  make: () => Promise<Made>,
  find: () => Promise<Made | undefined>,
): Promise<Made> {
  try {
    return await doOnce(make, find);
  } catch (error) {
    const made = isTaken(error) ? await find().catch(() => undefined) : undefined;
    if (made === undefined) throw error;
    return made;
  }
}

/** Whether the server refuses what is there already. */
export const isTaken = (error: unknown): boolean => error instanceof HttpError && error.status === 409;

export const justMadeMs = 120_000;

/** Tells what somebody has made right now from what has had its name for long. */
export const isJustMade = ({ createdAt }: { readonly createdAt: string }): boolean =>
  serverNow() - Date.parse(createdAt) < justMadeMs;

/**
 * `doOnce` for what people try again until it works. As long as nobody knows what has come of the last try, `findEarlier`
 * asks for it: before the next one, there may be something to go on with. What cannot be changed any more once it is made
 * names its `wish`: whoever has thought better of it since gets what they want now.
 */
export class Making<Result> {
  readonly #begunAt = serverNow();
  #find: (() => Promise<Result | undefined>) | undefined;
  #wish: string | undefined;

  /** Whether something has come since somebody began with it, however long ago: their device may have slept meanwhile. */
  mayHaveMade({ createdAt }: { readonly createdAt: string }): boolean {
    return Date.parse(createdAt) > this.#begunAt - clockToleranceMs;
  }

  async make(
    act: () => Promise<Result>,
    find: () => Promise<Result | undefined>,
    wish?: string,
  ): Promise<Result> {
    this.#find = find;
    this.#wish = wish;
    try {
      const made = await doOnce(act, find);
      this.#find = undefined;
      return made;
    } catch (error) {
      if (!isUnanswered(error)) this.#find = undefined;
      throw error;
    }
  }

  async findEarlier(wish?: string): Promise<Result | undefined> {
    if (wish !== this.#wish) this.#find = undefined;
    const made = await this.#find?.();
    this.#find = undefined;
    return made;
  }
}
