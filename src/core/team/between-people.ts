import type { Bootstrap } from "../../contracts/bootstrap";
import { findDirectMessage } from "./team";

/** Whether a conversation is between people, also one that is in no list: closed by the person, or of another team. */
export function isBetweenPeople(bootstrap: Bootstrap, id: string): boolean {
  return id.startsWith("dm-") || findDirectMessage(bootstrap, id) !== undefined;
}
