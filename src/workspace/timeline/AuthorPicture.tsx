/*
 * Draws an author's avatar from the message and the slices of presence and account. An author
 * without a source counts as a person and gets a button that opens the profile popover; one with a
 * source gets a plain picture without presence.
 */
import type { MessageAuthor } from "../../contracts/messages";
import { type Language, translate } from "../../language/translate";
import { isSameUser } from "../../lib/people";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { useActions, useSlice } from "../core/context";

/** An author's picture. It follows the person's presence alone, so that the message around it need not. */
export function AuthorPicture({
  author,
  size = "normal",
  language,
}: {
  author: MessageAuthor;
  size?: "small" | "normal";
  language: Language;
}) {
  const { openProfilePopover } = useActions();
  const isPerson = author.source === undefined;
  const presence = useSlice(({ people }) => (isPerson ? people.presence[author.id] : undefined));
  const avatarUrl = useSlice(({ account, team }) => {
    if (!isPerson) return author.avatarUrl;
    // The person's own picture comes from the account. For other people it is undefined, and as it
    // follows the spread below, it replaces an avatarUrl that the author carries.
    return isSameUser(author, team.bootstrap.user) ? account.me?.profile.avatarUrl : undefined;
  });
  const picture = <PersonAvatar person={{ ...author, avatarUrl }} presence={presence} size={size} />;
  if (!isPerson) return <span className="message-avatar">{picture}</span>;
  return (
    <button
      type="button"
      className="message-avatar"
      title={`${author.displayName} · ${translate(language, "프로필 보기")}`}
      onClick={(event) => void openProfilePopover(author.id, event.currentTarget)}
    >
      {picture}
    </button>
  );
}
