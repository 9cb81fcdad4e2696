import { HttpError } from "../api/request";

/**
 * Whether an error's own words are meant for the person at the screen, as those of the server and of the client's own
 * checks are. What browsers and libraries say of theirs is for developers.
 */
export function speaksToPeople(error: unknown): error is Error {
  const isOurs = error instanceof HttpError || (error instanceof Error && error.name === "Error");
  // Whatever stands before a server that is down answers with a number alone.
  const isWordless = error instanceof HttpError && error.code === "HTTP_ERROR";
  return isOurs && !isWordless && error.message !== "";
}
