/*
 * Offers to begin a new mail, as a full button or as an icon, and explains in its title why it
 * cannot be pressed. Both forms share the state worked out beforehand, so they are disabled under
 * the same conditions.
 */
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { IconButton } from "../../ui/IconButton";
import { mailbox } from "../mailbox/mailbox";
import { useMailAccounts } from "../mailbox/useMailAccounts";
import { findOpenMail, writeNewMail } from "./write-mail";

interface WriteMailButtonProps {
  /** Where there is only room for its icon. */
  isSmall?: boolean;
}

export function WriteMailButton({ isSmall = false }: WriteMailButtonProps) {
  const t = useTranslate();
  const core = useCore();
  const isWriting = useFeatureState(mailbox, (state) => findOpenMail(state) !== undefined);
  // One ready account is enough; with an empty list this is false and the button stays disabled.
  const canSend = useMailAccounts().some(({ status }) => status === "ready");
  const label = t("메일 쓰기");
  const disabled = isWriting || !canSend;
  // Worked out even while the button is enabled, but shown only when it is disabled. An open mail
  // takes precedence where no account is ready either.
  const reason = t(
    isWriting
      ? "작성 중인 메일을 먼저 저장 후 닫아 주세요."
      : "지금 메일을 보낼 수 있는 계정이 없습니다. 메일함 연동 설정을 확인하세요.",
  );
  const write = () => writeNewMail(core);
  if (isSmall) {
    // The icon has no visible words, so its title falls back to the label.
    return (
      <IconButton
        className="mailbox-write"
        icon="pencil"
        label={label}
        title={disabled ? reason : label}
        disabled={disabled}
        onClick={write}
      />
    );
  }
  return (
    <Button
      kind="primary"
      icon="pencil"
      title={disabled ? reason : undefined}
      disabled={disabled}
      onClick={write}
    >
      {label}
    </Button>
  );
}
