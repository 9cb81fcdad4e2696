import "./UserAvatar.css";
import { use, useState } from "react";
import type { PresenceStatus } from "../contracts/account";
import { type AvatarSize, buildAvatarUrl, loadedAvatarUrls } from "./avatars";
import { Nearness } from "./nearness";

interface UserAvatarProps {
  userId: string;
  displayName: string;
  avatarUrl?: string | null | undefined;
  /** The author brings a picture from elsewhere: its address stays as it is. */
  preserveAvatarUrl?: boolean;
  /** Bots have no profile to take a picture from. */
  disableProfileAvatar?: boolean;
  presence?: PresenceStatus | undefined;
  /** The size in which the picture is fetched. */
  pictureSize?: AvatarSize;
}

/** A person's picture over the initial of the name. `PersonAvatar` adds the person's colour. */
export function UserAvatar({
  userId,
  displayName,
  avatarUrl,
  preserveAvatarUrl = false,
  disableProfileAvatar = false,
  presence,
  pictureSize = "small",
}: UserAvatarProps) {
  const isNear = use(Nearness);
  const [loadedUrl, setLoadedUrl] = useState<string>();
  const [failedUrl, setFailedUrl] = useState<string>();
  const url = preserveAvatarUrl
    ? avatarUrl
    : buildAvatarUrl(disableProfileAvatar ? "" : userId, avatarUrl, pictureSize);
  const shown = isNear && url && url !== failedUrl ? url : undefined;
  const visible = shown !== undefined && (shown === loadedUrl || loadedAvatarUrls.has(shown));

  return (
    <span className={visible ? "user-avatar pictured" : "user-avatar"}>
      <span className={visible ? "avatar-initial hidden" : "avatar-initial"} aria-hidden="true">
        {[...displayName][0]}
      </span>
      {shown && (
        <img
          className={visible ? "avatar-image visible" : "avatar-image"}
          src={shown}
          alt=""
          loading="lazy"
          referrerPolicy={preserveAvatarUrl ? "no-referrer" : undefined}
          onLoad={() => {
            loadedAvatarUrls.add(shown);
            setLoadedUrl(shown);
          }}
          onError={() => {
            loadedAvatarUrls.delete(shown);
            setFailedUrl(shown);
          }}
        />
      )}
      {presence && <span className={`presence-dot ${presence}`} aria-hidden="true" />}
    </span>
  );
}
