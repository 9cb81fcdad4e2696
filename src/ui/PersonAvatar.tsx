import type { CSSProperties } from "react";
import type { PresenceStatus } from "../contracts/account";
import { pickAvatarColor } from "./avatars";
import { UserAvatar } from "./UserAvatar";

/** What a row or an avatar needs to know of a person; users, members, participants and authors all fit. */
export interface Person {
  readonly id: string;
  readonly accountId?: string | null | undefined;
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

/** A person's avatar in the person's colour, as it stands beside every name. */
export function PersonAvatar({
  person,
  presence,
  size = "normal",
}: {
  person: Person;
  presence?: PresenceStatus | undefined;
  size?: keyof typeof sizes;
}) {
  const style: CSSProperties & Record<`--${string}`, string> = {
    "--avatar-color": pickAvatarColor(person),
    "--avatar-text": "white",
    "--avatar-size": `var(${sizes[size]})`,
  };
  return (
    <span className="person-avatar" style={style}>
      <UserAvatar
        userId={person.id}
        displayName={person.displayName}
        avatarUrl={person.avatarUrl}
        preserveAvatarUrl={Boolean(person.source)}
        disableProfileAvatar={person.kind === "bot"}
        presence={presence}
        pictureSize={size === "large" ? "medium" : "small"}
      />
    </span>
  );
}
