/*
 * Sets a person's avatar beside the display name, with an optional second line below the name.
 */
import "./PersonSummary.css";
import type { PresenceStatus } from "../contracts/presence";
import { type Person, PersonAvatar } from "./PersonAvatar";

interface PersonSummaryProps {
  person: Person;
  /**
   * Required here, though the avatar itself can go without one.
   */
  presence: PresenceStatus;
  /**
   * Left out or empty, it adds no second line.
   */
  detail?: string;
}

/** The signed-in person, as their menu and their settings begin. */
export function PersonSummary({ person, presence, detail }: PersonSummaryProps) {
  return (
    <div className="person-summary">
      <PersonAvatar person={person} presence={presence} />
      <div className="person-summary-text">
        <strong>{person.displayName}</strong>
        {detail && <small>{detail}</small>}
      </div>
    </div>
  );
}
