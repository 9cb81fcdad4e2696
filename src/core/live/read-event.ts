import { reportMismatch } from "../../api/request";
import { RealtimeEvent } from "../../contracts/realtime";
import { parseJson } from "../../lib/parse-json";

/** A newer server may send types that this client does not know; what it does know has to match its record. */
export function readEvent(text: string): RealtimeEvent | undefined {
  const { data, error } = RealtimeEvent.safeParse(parseJson(text));
  const field = error?.issues[0]?.path[0];
  if (error !== undefined && field !== undefined && field !== "type") reportMismatch("An event", error);
  return data;
}
