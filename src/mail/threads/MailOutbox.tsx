/*
 * Lists the operations that the mailbox state holds as its outbox, with status and error, narrowed
 * by the search. It covers changes to the mailbox as well as mails to be sent, and those without a
 * subject get a general title. An undefined list shows as loading; an empty one is explained
 * differently with and without a search.
 */
import type { MailOperation } from "../../contracts/mail";
import { useFeatureState } from "../../core/feature-state";
import type { KnownText } from "../../language/texts";
import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { EmptyState } from "../../ui/EmptyState";
import { Icon } from "../../ui/Icon";
import { MailTime } from "../MailTime";
import { MailLoading } from "../mailbox/MailLoading";
import { mailbox } from "../mailbox/mailbox";
import { hasWords } from "./has-words";
import { NothingFound } from "./NothingFound";

/**
 * Typed over all statuses of the contract, so a status added there fails to compile until it has a
 * label here.
 */
const statusLabels: Readonly<Record<MailOperation["status"], KnownText>> = {
  queued: "전송 대기",
  running: "처리 중",
  sent: "전송 완료",
  done: "처리 완료",
  failed: "실패",
  uncertain: "전송 결과 확인 중",
};

/** What the mail server has been asked for, and what has come of it. */
export function MailOutbox() {
  const t = useTranslate();
  const language = useLanguage();
  const listed = useFeatureState(mailbox, (state) => state.outbox);
  const query = useFeatureState(mailbox, ({ choice }) => choice.query);
  // An operation may have no subject; the default lets it take part in the search like one with an
  // empty subject. The search looks at nothing else here, neither the status nor the error.
  const outbox = listed?.filter(({ subject = "" }) => hasWords(query, subject));
  if (outbox === undefined) return <MailLoading source="list" text={t("메일 목록을 불러오는 중…")} />;
  if (outbox.length === 0) {
    return query ? (
      <NothingFound />
    ) : (
      <EmptyState icon="clock" title={t("전송 대기 중인 메일이 없습니다.")} />
    );
  }
  // The check mark is for "sent" and "done"; the other four statuses share the clock and differ by
  // their label. An error is translated when it is shown, so it follows a change of language.
  return (
    <ul className="mail-entries">
      {outbox.map(({ id, status, subject, error, createdAt }) => (
        <li key={id} className="mail-entry">
          <Icon name={status === "sent" || status === "done" ? "check" : "clock"} size={16} />
          <strong>{subject || t("메일함 변경")}</strong>
          <MailTime date={createdAt} />
          <span className="mail-entry-text">{t(statusLabels[status])}</span>
          {error !== null && <span className="mail-entry-error">{translateMessage(language, error)}</span>}
        </li>
      ))}
    </ul>
  );
}
