/*
 * Draws the person's own avatar as a header button that opens the profile popover beside itself.
 * Name, picture and presence come from three parts of the store, while the open state is read from
 * the list of dialogs, so the button keeps no state of its own.
 */
import { useShallow } from "zustand/react/shallow";
import { useCore, useSlice } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { openProfilePopover, ProfilePopover } from "../profile/open-profile";

/** The person's own picture, which opens what they can do about themselves. */
export function ProfileButton() {
  const t = useTranslate();
  const core = useCore();
  const { userId: id } = core;
  // The selector builds a new object at every call; useShallow compares its fields, so unrelated
  // store changes do not redraw the button. Presence falls back in order: the live entry for this
  // id, the profile's availability, then "active".
  const { displayName, avatarUrl, presence } = useSlice(
    useShallow(({ team, account, people }) => {
      const profile = account.me?.profile;
      return {
        displayName: team.bootstrap.user.displayName,
        avatarUrl: profile?.avatarUrl,
        presence: people.presence[id] ?? profile?.availability ?? "active",
      };
    }),
  );
  const isOpen = useSlice(({ view }) => view.dialogs.some(({ Dialog }) => Dialog === ProfilePopover));
  const label = `${displayName} · ${t("마이페이지")}`;
  return (
    <button
      type="button"
      className="global-header-profile"
      aria-label={label}
      title={label}
      aria-haspopup="menu"
      aria-expanded={isOpen}
      onClick={({ currentTarget }) => openProfilePopover(core, id, currentTarget)}
    >
      <PersonAvatar person={{ id, displayName, avatarUrl }} presence={presence} />
    </button>
  );
}
