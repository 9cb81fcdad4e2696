import { isUnanswered } from "../api/unanswered";

/** Makes a request once more whose answer was lost: for those that do no more when they are made twice. */
export async function askTwice<Answer>(request: () => Promise<Answer>): Promise<Answer> {
  try {
    return await request();
  } catch (failure) {
    if (!isUnanswered(failure)) throw failure;
    return request();
  }
}
