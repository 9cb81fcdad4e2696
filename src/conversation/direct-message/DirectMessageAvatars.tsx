/*
 * Shows the first `limit` participants as avatars, with a counter for the rest or a message icon
 * when the list is empty.
 */
import "./DirectMessageAvatars.css";
import type { DirectParticipant } from "../../contracts/conversations";
import { Icon } from "../../ui/Icon";
import { PersonAvatar } from "../../ui/PersonAvatar";

interface DirectMessageAvatarsProps {
  participants: DirectParticipant[];
  limit?: number;
}

/** The faces of a conversation, one over the other. Their size is `--avatar` of the place. */
export function DirectMessageAvatars({ participants, limit = 3 }: DirectMessageAvatarsProps) {
  // Five participants with a limit of 3 leave 2, shown as "+2"; two participants give -1, for
  // which no counter appears.
  const left = participants.length - limit;
  return (
    <span className="direct-message-avatars" aria-hidden="true">
      {participants.slice(0, limit).map((person) => (
        <PersonAvatar key={person.id} person={person} />
      ))}
      {participants.length === 0 && (
        <span className="direct-message-avatars-none">
          <Icon name="message" size={16} />
        </span>
      )}
      {left > 0 && <span className="direct-message-avatars-more">+{left}</span>}
    </span>
  );
}
