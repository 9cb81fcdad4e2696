import { HttpError } from "../api/request";

/** The server's own words where it has refused something. All other failures carry messages for developers. */
export function describeRefusal(failure: unknown, otherwise: string): string {
  return failure instanceof HttpError ? failure.message : otherwise;
}
