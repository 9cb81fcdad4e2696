import { HttpError } from "../api/request";

/** The server's own words where it has refused something. Where own checks may fail as well, ask `speaksToPeople`. */
export function describeRefusal(failure: unknown, otherwise: string): string {
  return failure instanceof HttpError ? failure.message : otherwise;
}
