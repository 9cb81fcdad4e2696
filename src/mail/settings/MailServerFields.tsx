/*
 * Draws the address, security, port and sign-in fields for either the IMAP or the SMTP server of
 * an account. It keeps no state: the values come from settings, and an edit reports just its own
 * field through onChange. ImapAccountForm renders it twice and adds which server the change
 * belongs to.
 */
import { maxPort } from "../../contracts/fields";
import "./MailServerFields.css";
import type { MailServerSettings } from "../../contracts/mail";
import { useTranslate } from "../../language/useTranslate";
import { SelectField } from "../../ui/SelectField";
import { TextField } from "../../ui/TextField";
import type { MailServer } from "./imap-form";

interface MailServerFieldsProps {
  /**
   * Chooses the legend and also begins the placeholder, so "smtp" gives smtp.example.com.
   */
  server: MailServer;
  settings: MailServerSettings;
  /**
   * Carries a single field, such as { port: 993 }, so the caller has to merge it into the settings
   * it holds.
   */
  onChange: (change: Partial<MailServerSettings>) => void;
}

/** Where one of an account's two mail servers stands, and how to sign in there. */
export function MailServerFields({ server, settings, onChange }: MailServerFieldsProps) {
  const t = useTranslate();
  // Port 0 means that none is entered. It shows as an empty field, and emptying the field gives
  // Number(""), which is 0 again, so both directions agree; typing 993 gives the number 993. The
  // password field asks for "new-password" to keep browsers from filling in one saved for another
  // sign-in.
  const { host, security, port, username, password } = settings;
  return (
    <fieldset className="mail-server-fields">
      <legend>{server === "imap" ? t("받는 메일 서버 · IMAP") : t("보내는 메일 서버 · SMTP")}</legend>
      <TextField
        data-draft
        label={t("서버 주소")}
        placeholder={`${server}.example.com`}
        autoComplete="off"
        autoCapitalize="none"
        spellCheck={false}
        value={host}
        onChange={(value) => onChange({ host: value })}
      />
      <div className="mail-server-fields-connection">
        <SelectField
          label={t("보안 연결")}
          options={[
            { value: "tls", label: "SSL/TLS" },
            { value: "starttls", label: t("STARTTLS (필수)") },
          ]}
          value={security}
          onChange={(value) => onChange({ security: value })}
        />
        <TextField
          data-draft
          label={t("포트")}
          type="number"
          min={1}
          max={maxPort}
          value={port === 0 ? "" : String(port)}
          onChange={(value) => onChange({ port: Number(value) })}
        />
      </div>
      <TextField
        data-draft
        label={t("사용자 이름")}
        autoComplete="off"
        autoCapitalize="none"
        spellCheck={false}
        value={username}
        onChange={(value) => onChange({ username: value })}
      />
      <TextField
        data-draft
        label={t("비밀번호 / 앱 비밀번호")}
        type="password"
        autoComplete="new-password"
        value={password}
        onChange={(value) => onChange({ password: value })}
      />
    </fieldset>
  );
}
