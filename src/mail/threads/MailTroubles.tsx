/*
 * Draws one warning for each shown mail account whose status is error, with a button that leads to
 * the mail settings; it follows the account list, so a warning goes once the status changes.
 */
import { useCore } from "../../core/context";
import { navigate } from "../../core/navigation/navigate";
import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { buildSettingsPath } from "../../lib/routes";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { useShownMailAccounts } from "../mailbox/useMailAccounts";

/** Says below the list which accounts get no mail, and leads to where that is mended. */
export function MailTroubles() {
  const t = useTranslate();
  const core = useCore();
  // Needed beside t because translateMessage takes the language itself.
  const language = useLanguage();
  // With no account in error the array is empty and nothing is drawn.
  const troubled = useShownMailAccounts().filter(({ status }) => status === "error");
  return troubled.map(({ id, name, email, error }) => (
    <Callout
      key={id}
      kind="warning"
      className="mail-trouble"
      action={
        <Button kind="quiet" small onClick={() => navigate(core, buildSettingsPath("mail"))}>
          {t("다시 연결")}
        </Button>
      }
    >
      <strong>{name || email}</strong> {error && translateMessage(language, error)}
    </Callout>
  ));
}
