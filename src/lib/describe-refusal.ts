import { HttpError } from "../api/request";
import { speaksToPeople } from "./speaks-to-people";

/** The server's own words where it has refused something. Where own checks may fail as well, ask `speaksToPeople`. */
export function describeRefusal(failure: unknown, otherwise: string): string {
  return failure instanceof HttpError && speaksToPeople(failure) ? failure.message : otherwise;
}
