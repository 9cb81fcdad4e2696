import type { MessageAuthor } from "../../contracts/messages";
import { useActions } from "../../core/context";
import { BotBadge } from "../../ui/BotBadge";

/** An author's name, which leads to the profile where there is one. */
export function AuthorName({ author }: { author: MessageAuthor }) {
  const { openProfilePopover } = useActions();
  return (
    <>
      {author.source === undefined ? (
        <button
          type="button"
          className="message-author message-author-button"
          onClick={(event) => void openProfilePopover(author.id, event.currentTarget)}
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
