/*
 * Edits the mail server settings, sends a test mail by them and shows the mail log. The stored
 * settings come from the console overview; a draft made from them is edited on the page and saved
 * as a whole. Whatever is read or saved goes back to the overview through `onChange`, so the parts
 * that show stored facts follow. The test works on the stored settings, not the draft, and puts
 * the fresh log into the same answer that the log card draws.
 */
import { getAdminConsoleOverview } from "../../../api/console/overview";
import { listAdminSmtpLogs, testAdminSmtpSettings, updateAdminSmtpSettings } from "../../../api/console/smtp";
import {
  maxHostLength,
  maxSenderNameLength,
  maxSmtpPasswordLength,
  maxSmtpUsernameLength,
  type SmtpSecurity,
  type SmtpSettings,
} from "../../../contracts/console/smtp";
import { maxPort } from "../../../contracts/fields";
import { useTranslate } from "../../../language/useTranslate";
import { Callout } from "../../../ui/Callout";
import { SelectField } from "../../../ui/SelectField";
import { SwitchRow } from "../../../ui/SwitchRow";
import { TextField } from "../../../ui/TextField";
import { useAnswer } from "../../../ui/useAnswer";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleForm } from "../../frame/ConsoleForm";
import { type OverviewPageProps, withOverview } from "../../frame/ConsoleOverview";
import { describeConsoleFailure } from "../../frame/console-texts";
import { NumberField } from "../../frame/NumberField";
import { SecretField } from "../../frame/SecretField";
import { sendMailOnce } from "../../frame/send-mail-once";
import { useConsoleDraft } from "../../frame/useConsoleDraft";
import { useFormAction } from "../../frame/useFormAction";
import { SmtpLogCard } from "./SmtpLogCard";
import { SmtpTestCard } from "./SmtpTestCard";
import { findPortWarning, portFor, testFailures } from "./smtp-texts";

/**
 * Leaves out what the server only reports and adds two fields that exist only for editing. The
 * stored password is not among the settings, so its field begins blank, and blank means that it
 * stays as it is.
 */
function toDraft({ configured: _, passwordConfigured: __, updatedAt: ___, ...settings }: SmtpSettings) {
  return { ...settings, password: "", clearPassword: false };
}

/** The one server through which the whole system sends its mails. */
export const SmtpSettingsPage = withOverview(({ overview: { smtp }, onChange }: OverviewPageProps) => {
  const t = useTranslate();
  // Held here and not in the log card, because the test below has to update it too.
  const log = useAnswer("smtp-log", listAdminSmtpLogs);
  const form = useConsoleDraft({
    stored: toDraft(smtp),
    // Passes the newest settings to the overview as well, so that `smtp` and the returned draft
    // come from the same answer.
    async read() {
      const { smtp: newest } = await getAdminConsoleOverview();
      onChange({ smtp: newest });
      return toDraft(newest);
    },
    together: [["host", "port", "security", "username", "password", "clearPassword"]],
    async save({ password, clearPassword, ...settings }) {
      // Spreading `false` adds nothing, so the two password fields are sent only when they are
      // meant. With neither typed text nor a ticked removal, the request does not mention the
      // password at all.
      const saved = await updateAdminSmtpSettings({
        ...settings,
        ...(password !== "" && { password }),
        ...(clearPassword && { clearPassword }),
      });
      // The overview takes the server's answer and not the draft, so `configured` and
      // `passwordConfigured` are up to date after saving.
      onChange({ smtp: saved });
    },
    saved: t("SMTP 설정을 저장했습니다."),
    // The failure itself is ignored: whatever went wrong, the same text is shown.
    describeFailure: () => t("SMTP 설정을 저장하지 못했습니다. 필수 항목과 인증 정보를 확인해 주세요."),
  });
  const test = useFormAction(
    form,
    async (recipient: string) => {
      // Has to come before the mail: if this check rejects, nothing is sent and the failure is
      // described like one of the test itself.
      await form.checkStored();
      await sendMailOnce({ kind: "test", recipient }, () => testAdminSmtpSettings(recipient));
      // The mail is sent by now, whether the log can be had or not.
      const newest = await listAdminSmtpLogs().catch(() => undefined);
      // If the log could not be had, the card keeps the entries it has, and the test still counts
      // as passed.
      if (newest) log.update(() => newest);
      return t("테스트 메일을 보냈습니다. 수신함을 확인해 주세요.");
    },
    (failure) => describeConsoleFailure(t, failure, testFailures),
  );
  const { draft, edit } = form;
  // Goes by the draft, so it appears before saving, and it does not block saving. Choosing a
  // security already moves the usual port along, so the warning is mostly for a port typed
  // afterwards: TLS with 587 typed in warns, TLS with 2525 does not.
  const portWarning = findPortWarning(draft);
  // Host and sender address are required only while sending is switched on, so unfinished settings
  // can be kept with the switch off. The test card gets the stored sender and state, and
  // `isChanged` tells it that the draft differs from them.
  return (
    <ConsoleForm
      section="smtp"
      description={t("Pellora 전체에서 초대, 보안, 운영 알림 등 공통 발신 메일에 사용할 서버를 설정합니다.")}
      form={form}
      submitLabel={t("변경사항 저장")}
    >
      <ConsoleCard
        title={t("메일 발신")}
        description={t("설정을 저장해도 이 스위치가 꺼져 있으면 메일을 발송하지 않습니다.")}
      >
        <SwitchRow
          title={t("SMTP 사용")}
          description={t(smtp.configured ? "필수 설정 완료" : "설정 필요")}
          checked={draft.enabled}
          onChange={(enabled) => edit({ enabled })}
        />
      </ConsoleCard>
      <ConsoleCard title={t("서버 연결")}>
        <TextField
          label={t("SMTP 호스트")}
          maxLength={maxHostLength}
          required={draft.enabled}
          placeholder="smtp.haeon.example"
          value={draft.host}
          onChange={(host) => edit({ host })}
        />
        <NumberField
          label={t("포트")}
          min={1}
          max={maxPort}
          value={draft.port}
          onChange={(port) => edit({ port })}
        />
        <SelectField<SmtpSecurity>
          label={t("연결 보안")}
          help={t("STARTTLS(587) 또는 TLS(465)를 권장합니다.")}
          options={[
            { value: "starttls", label: "STARTTLS" },
            { value: "tls", label: "TLS" },
            { value: "none", label: t("암호화 없음") },
          ]}
          value={draft.security}
          onChange={(security) => edit({ security, port: portFor(security, draft.port) })}
        />
        {portWarning && <Callout kind="warning">{t(portWarning)}</Callout>}
      </ConsoleCard>
      <ConsoleCard
        title={t("SMTP 인증")}
        description={t(
          "비밀번호는 암호화해 저장하며, 저장 후에는 화면이나 API 응답으로 다시 표시하지 않습니다.",
        )}
      >
        <TextField
          label={t("사용자 이름")}
          maxLength={maxSmtpUsernameLength}
          autoComplete="username"
          value={draft.username}
          onChange={(username) => edit({ username })}
        />
        <SecretField
          label={t("비밀번호")}
          maxLength={maxSmtpPasswordLength}
          placeholder={t(smtp.passwordConfigured ? "저장된 비밀번호 유지" : "비밀번호 입력")}
          value={draft.password}
          onChange={(password) => edit({ password, clearPassword: false })}
          removal={
            smtp.passwordConfigured
              ? {
                  label: t("저장된 SMTP 비밀번호 삭제"),
                  checked: draft.clearPassword,
                  // Ticking removal empties the typed password, and typing one unticks removal, so
                  // a save cannot ask for both a new password and none.
                  onChange: (clearPassword) => edit({ clearPassword, password: "" }),
                }
              : undefined
          }
        />
      </ConsoleCard>
      <ConsoleCard title={t("발신자 정보")}>
        <TextField
          label={t("발신자 이름")}
          maxLength={maxSenderNameLength}
          placeholder="Pellora"
          value={draft.fromName}
          onChange={(fromName) => edit({ fromName })}
        />
        <TextField
          type="email"
          label={t("발신 이메일")}
          required={draft.enabled}
          placeholder="no-reply@haeon.example"
          value={draft.fromEmail}
          onChange={(fromEmail) => edit({ fromEmail })}
        />
        <TextField
          type="email"
          label={t("회신 이메일")}
          placeholder={t("선택 사항")}
          value={draft.replyTo}
          onChange={(replyTo) => edit({ replyTo })}
        />
      </ConsoleCard>
      <SmtpTestCard
        sender={smtp.fromEmail}
        isConfigured={smtp.configured}
        isChanged={form.isChanged}
        busy={test.running !== undefined}
        onTest={test.run}
      />
      <SmtpLogCard log={log} />
    </ConsoleForm>
  );
});
