import { HttpError } from "./request";

/**
 * Whether a request has ended without an answer of the server's: the line broke, or something in between gave up. The
 * server may have done it all the same.
 */
export function isUnanswered(error: unknown): boolean {
  if (error instanceof HttpError)
    return error.code === "HTTP_ERROR" && [502, 503, 504].includes(error.status);
  return error instanceof TypeError || (error instanceof DOMException && error.name === "TimeoutError");
}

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
    const done = await find().catch(() => undefined);
    if (done === undefined) throw error;
    return done;
  }
}

/**
 * `doOnce` for what people try again until it works. As long as nobody knows what has come of the last try, `findEarlier`
 * asks for it: before the next one, there may be something to go on with.
 */
export class Making<Result> {
  #find: (() => Promise<Result | undefined>) | undefined;

  async make(act: () => Promise<Result>, find: () => Promise<Result | undefined>): Promise<Result> {
    this.#find = find;
    try {
      const made = await doOnce(act, find);
      this.#find = undefined;
      return made;
    } catch (error) {
      if (!isUnanswered(error)) this.#find = undefined;
      throw error;
    }
  }

  async findEarlier(): Promise<Result | undefined> {
    const made = await this.#find?.();
    this.#find = undefined;
    return made;
  }
}
