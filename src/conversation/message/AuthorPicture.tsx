import { use } from "react";
import type { MessageAuthor } from "../../contracts/messages";
import { useCore, useSlice } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { openProfilePopover } from "../../panels/profile/open-profile";
import { Nearness } from "../../ui/nearness";
import { PersonAvatar } from "../../ui/PersonAvatar";

interface PictureProps {
  author: MessageAuthor;
  size?: "small" | "normal";
}

/** An author's picture, which leads to the profile where there is one. */
export function AuthorPicture({ author, size = "normal" }: PictureProps) {
  const t = useTranslate();
  const core = useCore();
  const isNear = use(Nearness);
  if (author.source !== undefined) {
    return (
      <span className="message-avatar">
        <PersonAvatar person={author} size={size} />
      </span>
    );
  }
  const Picture = core.isMe(author) ? OwnPicture : PersonPicture;
  return (
    <button
      type="button"
      className="message-avatar"
      // The name beside it is the keyboard's way to the same profile.
      tabIndex={-1}
      title={`${author.displayName} · ${t("프로필 보기")}`}
      onClick={(event) => openProfilePopover(core, author.id, event.currentTarget)}
    >
      {isNear ? <Picture author={author} size={size} /> : <PersonAvatar person={author} size={size} />}
    </button>
  );
}

/** Follows the person's presence alone, so that the message around it need not. */
function PersonPicture({ author, size = "normal", avatarUrl }: PictureProps & { avatarUrl?: string | null }) {
  const presence = useSlice(({ people }) => people.presence[author.id]);
  return <PersonAvatar person={{ ...author, avatarUrl }} presence={presence} size={size} />;
}

/** The person sees a new picture of their own at once. */
function OwnPicture(props: PictureProps) {
  const avatarUrl = useSlice(({ account }) => account.me?.profile.avatarUrl);
  return <PersonPicture {...props} avatarUrl={avatarUrl ?? null} />;
}
