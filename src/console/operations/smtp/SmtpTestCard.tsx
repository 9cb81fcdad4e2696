/*
 * Asks for an address and passes it to the caller, which sends the test mail. The button and the
 * Enter key go through the same `test` function, and both are held back until the settings are
 * complete, saved and an address is given. The field stands outside the settings form, so its
 * validity is checked by hand.
 */
import { useRef, useState } from "react";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { TextField } from "../../../ui/TextField";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { useSubmitting } from "../../frame/useSubmitting";

interface SmtpTestCardProps {
  /** Gets the test as long as nobody else is named. */
  sender: string;
  isConfigured: boolean;
  /** The test goes by the saved settings, so there must be no others on the page. */
  isChanged: boolean;
  busy: boolean;
  onTest: (recipient: string) => void;
}

/** Sends one real mail. */
export function SmtpTestCard({ sender, isConfigured, isChanged, busy, onTest }: SmtpTestCardProps) {
  const t = useTranslate();
  const [recipient, setRecipient] = useState(sender);
  const [lastSender, setLastSender] = useState(sender);
  // Adjusts state during rendering: the new sender is remembered first, as the condition would
  // otherwise hold again on each render. It fills only an empty field, so an address already there
  // is kept.
  if (sender !== lastSender) {
    setLastSender(sender);
    if (recipient === "") setRecipient(sender);
  }
  const field = useRef<HTMLInputElement>(null);
  const mayTest = isConfigured && !isChanged && recipient.trim() !== "";
  const [tested, setTested] = useState<string>();
  // The second argument tells whether the address differs from the one last tested; both sides are
  // trimmed, so added spaces do not count as a change.
  const test = useSubmitting(busy, recipient.trim() !== tested, () => {
    // Shows the browser's own message for a malformed address and stops before anything is
    // recorded or sent.
    if (!field.current?.reportValidity()) return;
    setTested(recipient.trim());
    onTest(recipient.trim());
  });
  return (
    <ConsoleCard
      title={t("테스트 메일")}
      description={t("먼저 변경사항을 저장한 뒤 실제 메일 한 통을 보내 설정을 검증합니다.")}
    >
      <TextField
        ref={field}
        type="email"
        label={t("테스트 수신 이메일")}
        labelHidden
        // Half an address must not keep the settings from being saved.
        form=""
        placeholder="admin@haeon.example"
        data-draft
        value={recipient}
        onChange={setRecipient}
        onKeyDown={(event) => {
          // An Enter that finishes a composed character, as in Korean input, must not send a mail.
          if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
          event.preventDefault();
          if (mayTest) test();
        }}
      />
      <div className="console-buttons">
        <ActionButton busy={busy} busyLabel={t("전송 중…")} disabled={!mayTest} onClick={test}>
          {t("테스트 메일 보내기")}
        </ActionButton>
      </div>
      {isChanged && <p>{t("테스트 전에 변경사항을 먼저 저장해 주세요.")}</p>}
    </ConsoleCard>
  );
}
