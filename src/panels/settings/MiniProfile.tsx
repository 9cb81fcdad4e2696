import "./MiniProfile.css";
import type { User } from "../../contracts/people";
import { type Language, translate } from "../../language/translate";
import { PersonAvatar } from "../../ui/PersonAvatar";
import type { MyPageForm } from "./my-page-form";

interface MiniProfileProps {
  user: User | undefined;
  form: MyPageForm;
  language: Language;
}

/** The person as the fields describe them so far. */
export function MiniProfile({ user, form: { displayName, profile }, language }: MiniProfileProps) {
  const t = (text: string) => translate(language, text);
  return (
    <div className="mini-profile">
      <PersonAvatar
        person={{
          id: user?.id ?? "",
          accountId: user?.accountId,
          displayName: displayName || "?",
          avatarUrl: profile.avatarUrl,
        }}
        presence={profile.availability}
      />
      <div className="mini-profile-text">
        <strong>{displayName || user?.displayName || t("사용자")}</strong>
        <small>{profile.statusText || t("상태 설정")}</small>
      </div>
    </div>
  );
}
