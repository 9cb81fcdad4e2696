/*
 * Draws the fields for linking a mailbox by IMAP and SMTP, and holds nothing of what is typed. An
 * edit makes a new form that goes to onChange, and the parent hands it back through the form prop.
 * The address and the server settings pass through changeEmail and changeServer, while the name is
 * replaced directly. The button and the Enter key both end in onConnect with the current form.
 */
import "./ImapAccountForm.css";
import type { KeyboardEvent } from "react";
import { type ImapAccountRequest, maxMailAccountNameLength } from "../../contracts/mail";
import { useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { TextField } from "../../ui/TextField";
import { changeEmail, changeServer } from "./imap-form";
import { MailServerFields } from "./MailServerFields";

interface ImapAccountFormProps {
  form: ImapAccountRequest;
  /**
   * Takes the whole next form, whereas MailServerFields reports just the field that changed.
   */
  onChange: (form: ImapAccountRequest) => void;
  busy: boolean;
  error: string | undefined;
  onConnect: (form: ImapAccountRequest) => void;
  onCancel: () => void;
}

/** Asks for all that the server needs to fetch and send the mail of an account. */
export function ImapAccountForm({ form, onChange, busy, error, onConnect, onCancel }: ImapAccountFormProps) {
  const t = useTranslate();
  // No form of its own: it stands in that of the settings, and forms cannot hold one another.
  const connectOnEnter = (event: KeyboardEvent) => {
    // Enter counts only in an input, so that it keeps its usual effect on a button or a select.
    // While an input method is composing, as with Hangul, Enter confirms the characters and must
    // not send a half-written form.
    const isTyping = event.target instanceof HTMLInputElement && !event.nativeEvent.isComposing;
    if (event.key !== "Enter" || !isTyping) return;
    // Comes before the look at busy, since Enter would otherwise submit the settings form around
    // this fieldset even while a connection is being made.
    event.preventDefault();
    if (!busy) onConnect(form);
  };
  return (
    <fieldset
      className="imap-account-form"
      aria-label={t("IMAP 및 SMTP 연결 설정")}
      onKeyDown={connectOnEnter}
    >
      <h4>{t("메일 계정 연결")}</h4>
      <div className="imap-account-form-columns">
        <TextField
          label={t("이메일 주소")}
          type="email"
          autoComplete="off"
          autoFocus
          data-draft
          value={form.email}
          onChange={(email) => onChange(changeEmail(form, email))}
        />
        <TextField
          label={t("계정 표시 이름")}
          maxLength={maxMailAccountNameLength}
          data-draft
          value={form.name}
          onChange={(name) => onChange({ ...form, name })}
        />
        {(["imap", "smtp"] as const).map((server) => (
          <MailServerFields
            key={server}
            server={server}
            settings={form[server]}
            onChange={(change) => onChange(changeServer(form, server, change))}
          />
        ))}
      </div>
      <p className="mail-settings-note">
        {t(
          "비밀번호는 서버에 암호화하여 저장합니다. 2단계 인증을 사용하는 서비스는 앱 비밀번호가 필요할 수 있습니다.",
        )}
      </p>
      {error && <Callout kind="danger">{error}</Callout>}
      <div className="imap-account-form-buttons">
        <Button disabled={busy} onClick={onCancel}>
          {t("취소")}
        </Button>
        <ActionButton
          kind="primary"
          busy={busy}
          busyLabel={t("연결 설정 저장 중…")}
          onClick={() => onConnect(form)}
        >
          {t("연결 및 메일 가져오기")}
        </ActionButton>
      </div>
    </fieldset>
  );
}
