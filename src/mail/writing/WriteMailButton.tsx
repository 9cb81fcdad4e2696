import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { mailbox } from "../mailbox/mailbox";
import { useMailAccounts } from "../mailbox/useMailAccounts";
import { findOpenMail, writeNewMail } from "./write-mail";

export function WriteMailButton() {
  const t = useTranslate();
  const core = useCore();
  const isWriting = useFeatureState(mailbox, (state) => findOpenMail(state) !== undefined);
  const canSend = useMailAccounts().some(({ status }) => status === "ready");
  return (
    <Button kind="primary" icon="pencil" disabled={isWriting || !canSend} onClick={() => writeNewMail(core)}>
      {t("메일 쓰기")}
    </Button>
  );
}
