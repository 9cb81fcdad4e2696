import type { User } from "../../contracts/people";
import { type Language, translate } from "../../language/translate";
import { PersonSummary } from "../../ui/PersonSummary";
import type { MyPageForm } from "./my-page-form";

interface MiniProfileProps {
  user: User | undefined;
  form: MyPageForm;
  language: Language;
}

/** The person as the fields describe them so far. */
export function MiniProfile({ user, form: { displayName, profile }, language }: MiniProfileProps) {
  return (
    <PersonSummary
      person={{
        id: user?.id ?? "",
        accountId: user?.accountId,
        displayName: displayName || user?.displayName || translate(language, "사용자"),
        avatarUrl: profile.avatarUrl,
      }}
      presence={profile.availability}
      detail={profile.statusText || translate(language, "상태 설정")}
    />
  );
}
