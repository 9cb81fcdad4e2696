/*
 * Shows a name with its badge. An author without a source gets a button, which hands itself to the
 * popover as the element it was opened from; one with a source gets plain text that cannot be
 * pressed.
 */
import type { MessageAuthor } from "../../contracts/messages";
import { useCore } from "../../core/context";
import { openProfilePopover } from "../../panels/profile/open-profile";
import { BotBadge } from "../../ui/BotBadge";

/** An author's name, which leads to the profile where there is one. */
export function AuthorName({ author }: { author: MessageAuthor }) {
  const core = useCore();
  return (
    <>
      {author.source === undefined ? (
        <button
          type="button"
          className="message-author message-author-button"
          onClick={(event) => openProfilePopover(core, author.id, event.currentTarget)}
        >
          {author.displayName}
        </button>
      ) : (
        <span className="message-author">{author.displayName}</span>
      )}
      <BotBadge author={author} />
    </>
  );
}
