import "./PersonAvatar.css";
import { type CSSProperties, use, useState } from "react";
import type { PresenceStatus } from "../contracts/presence";
import {
  buildAvatarUrl,
  isAvatarMissing,
  loadedAvatarUrls,
  noteMissingAvatar,
  pickAvatarColor,
} from "./avatars";
import { Nearness } from "./nearness";

/** What a row or an avatar needs to know of a person; users, members, participants and authors all fit. */
export interface Person {
  readonly id: string;
  readonly displayName: string;
  readonly avatarUrl?: string | null | undefined;
  readonly kind?: "human" | "bot" | undefined;
  /** Set on what an integration posted under a name and picture of its own. */
  readonly source?: unknown;
}

const sizes = {
  mini: "--avatar-mini",
  small: "--avatar-small",
  normal: "--avatar",
  large: "--avatar-large",
};

interface PersonAvatarProps {
  person: Person;
  presence?: PresenceStatus | undefined;
  size?: keyof typeof sizes;
}

/** A person's picture over the initial of the name, in the person's colour, as it stands beside every name. */
export function PersonAvatar({ person, presence, size = "normal" }: PersonAvatarProps) {
  const { id, displayName, avatarUrl, kind, source } = person;
  const isNear = use(Nearness);
  const [loadedUrl, setLoadedUrl] = useState<string>();
  const [failedUrl, setFailedUrl] = useState<string>();
  // A picture from elsewhere keeps its address, and bots have no profile to take one from.
  const url = source
    ? avatarUrl
    : buildAvatarUrl(kind === "bot" ? "" : id, avatarUrl, size === "large" ? "medium" : "small");
  const shown = isNear && url && url !== failedUrl && !isAvatarMissing(url) ? url : undefined;
  const visible = shown !== undefined && (shown === loadedUrl || loadedAvatarUrls.has(shown));

  const style: CSSProperties & Record<`--${string}`, string> = {
    color: "white",
    "--avatar-color": pickAvatarColor(displayName),
    "--avatar-size": `var(${sizes[size]})`,
  };
  return (
    <span className={visible ? "person-avatar pictured" : "person-avatar"} style={style}>
      <span className={visible ? "avatar-initial hidden" : "avatar-initial"} aria-hidden="true">
        {[...displayName][0]}
      </span>
      {shown && (
        <img
          className={visible ? "avatar-image visible" : "avatar-image"}
          src={shown}
          alt=""
          loading="lazy"
          referrerPolicy={source ? "no-referrer" : undefined}
          onLoad={() => {
            loadedAvatarUrls.add(shown);
            setLoadedUrl(shown);
          }}
          onError={() => {
            loadedAvatarUrls.delete(shown);
            noteMissingAvatar(shown);
            setFailedUrl(shown);
          }}
        />
      )}
      {presence && <span className={`presence-dot ${presence}`} aria-hidden="true" />}
    </span>
  );
}
