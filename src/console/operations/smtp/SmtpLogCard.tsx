/*
 * Shows the recent mail log as a table, or a notice in its place when loading failed. The log is
 * loaded by the caller and comes in as the whole answer object, so that the caller can also put
 * newer entries into it, as the settings page does after a test mail. This card only reads it and
 * asks it to reload.
 */
import type { SmtpLog, SmtpLogEntry } from "../../../contracts/console/smtp";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { Callout } from "../../../ui/Callout";
import { Tag } from "../../../ui/Tag";
import type { useAnswer } from "../../../ui/useAnswer";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleTable } from "../../frame/ConsoleTable";
import { MailAddress } from "../../frame/MailAddress";
import { MomentCell } from "../MomentCell";

/**
 * The `Record` type demands a text for each kind in the contract, so a kind added there does not
 * compile until it is named here.
 */
const kinds: Record<SmtpLogEntry["kind"], KnownText> = {
  test: "테스트",
  registration: "가입 초대",
  existing_account: "기존 계정 안내",
  password_reset: "비밀번호 초기화",
};

/** Which mails went out lately, and which did not. */
export function SmtpLogCard({ log }: { log: ReturnType<typeof useAnswer<SmtpLog>> }) {
  const t = useTranslate();
  // Before the first answer this is an empty list, so the table shows its `empty` text.
  const entries = log.answer?.logs ?? [];
  // That text depends on `isPending`, so that a log still on its way is not mistaken for one
  // without mails. An entry's failure message is shown whenever there is one, beside the result
  // tag.
  return (
    <ConsoleCard
      title={t("이메일 발송 로그")}
      description={t("최근 30일의 초대·비밀번호 초기화·테스트 메일 발송 결과를 확인합니다.")}
      headerEnd={
        <ActionButton
          icon="refresh"
          small
          busy={log.isPending}
          busyLabel={t("불러오는 중…")}
          onClick={log.reload}
        >
          {t("새로고침")}
        </ActionButton>
      }
    >
      {log.failure ? (
        <Callout kind="danger">{t("이메일 발송 로그를 불러오지 못했습니다.")}</Callout>
      ) : (
        <ConsoleTable
          label={t("이메일 발송 로그")}
          columns={[t("발송 시각"), t("종류"), t("수신자"), t("제목"), t("결과")]}
          empty={t(log.isPending ? "이메일 발송 로그를 불러오는 중…" : "최근 30일간 발송 기록이 없습니다.")}
        >
          {entries.map((entry) => (
            <tr key={entry.id}>
              <MomentCell moment={entry.attemptedAt} />
              <td>{t(kinds[entry.kind])}</td>
              <td>
                <MailAddress>{entry.recipient}</MailAddress>
              </td>
              <td>{entry.subject}</td>
              <td>
                {entry.status === "sent" ? (
                  <Tag kind="success">{t("성공")}</Tag>
                ) : (
                  <Tag kind="danger">{t("실패")}</Tag>
                )}
                {entry.failureMessage && <small>{entry.failureMessage}</small>}
              </td>
            </tr>
          ))}
        </ConsoleTable>
      )}
      <p>
        {t(
          "수신자·제목·성공 여부만 기록하며 본문과 SMTP 인증 정보는 저장하지 않습니다. 30일이 지난 로그는 자동 삭제됩니다.",
        )}
      </p>
    </ConsoleCard>
  );
}
