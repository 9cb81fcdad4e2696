/*
 * Draws a small summary of the person from the unsaved form, so edits to name, picture or status
 * show while they are made.
 */
import type { User } from "../../contracts/people";
import { useTranslate } from "../../language/useTranslate";
import { PersonSummary } from "../../ui/PersonSummary";
import { readStatus } from "../custom-status/custom-status";
import type { MyPageForm } from "./my-page-form";

interface MiniProfileProps {
  user: User | undefined;
  form: MyPageForm;
}

/** The person as the fields describe them so far. */
export function MiniProfile({ user, form: { displayName, profile } }: MiniProfileProps) {
  // An emptied name field falls back to the saved name, and before the profile has loaded to a
  // general word. A name of spaces only is not empty and is shown as it is.
  const t = useTranslate();
  return (
    <PersonSummary
      person={{
        id: user?.id ?? "",
        displayName: displayName || user?.displayName || t("사용자"),
        avatarUrl: profile.avatarUrl,
      }}
      presence={profile.availability}
      detail={readStatus(profile.statusText, t) || t("상태 설정")}
    />
  );
}
