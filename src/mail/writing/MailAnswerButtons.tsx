/*
 * Offers three buttons for one mail, each of which hands the core, the mail and its own mode to
 * answerMail. The component holds no state, and the mode is all that sets the three calls apart.
 */
import type { MailMessage } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { answerMail } from "./write-mail";

/** The ways to answer a mail and to pass it on. */
export function MailAnswerButtons({ message }: { message: MailMessage }) {
  const t = useTranslate();
  const core = useCore();
  return (
    <>
      <Button kind="quiet" small icon="reply" onClick={() => answerMail(core, message, "reply")}>
        {t("답장")}
      </Button>
      <Button kind="quiet" small onClick={() => answerMail(core, message, "reply-all")}>
        {t("전체 답장")}
      </Button>
      <Button kind="quiet" small icon="forward" onClick={() => answerMail(core, message, "forward")}>
        {t("전달")}
      </Button>
    </>
  );
}
