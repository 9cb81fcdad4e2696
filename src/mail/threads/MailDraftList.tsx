/*
 * Shows the local drafts of the mailbox state, narrowed by the search, and opens one for writing
 * on a click. The list passes through three stages: undefined means it has not been loaded, empty
 * means there is nothing to show, and otherwise there is one button per draft.
 */
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { EmptyState } from "../../ui/EmptyState";
import { Icon } from "../../ui/Icon";
import { MailTime } from "../MailTime";
import { MailLoading } from "../mailbox/MailLoading";
import { mailbox } from "../mailbox/mailbox";
import { openDraft } from "../writing/write-mail";
import { hasWords } from "./has-words";
import { NothingFound } from "./NothingFound";

/**
 * Counted in UTF-16 units of the draft's text. It limits what goes into the page, however long the
 * draft is.
 */
const previewLength = 120;

/** The mails that were begun here and not sent. */
export function MailDraftList() {
  const t = useTranslate();
  const core = useCore();
  const listed = useFeatureState(mailbox, (state) => state.drafts);
  const query = useFeatureState(mailbox, ({ choice }) => choice.query);
  // The search covers subject, text and the names and addresses of To and Cc, flattened into one
  // row of arguments. The optional call keeps undefined as it is, so that loading is not mistaken
  // for an empty list.
  const drafts = listed?.filter(({ subject, text, to, cc }) =>
    hasWords(query, subject, text, ...[...to, ...cc].flatMap(({ name, email }) => [name, email])),
  );
  if (drafts === undefined) return <MailLoading source="list" text={t("메일 목록을 불러오는 중…")} />;
  if (drafts.length === 0) {
    // With a search the empty result says nothing about whether drafts exist, so the message
    // differs.
    return query ? <NothingFound /> : <EmptyState icon="pencil" title={t("저장된 초안이 없습니다.")} />;
  }
  return (
    <ul className="mail-entries">
      {drafts.map((draft) => (
        <li key={draft.id}>
          <button type="button" className="mail-entry" onClick={() => openDraft(core, draft)}>
            <Icon name="pencil" size={16} />
            <strong>{draft.subject || t("(제목 없음)")}</strong>
            <MailTime date={draft.updatedAt} />
            <span className="mail-entry-text">{draft.text.slice(0, previewLength)}</span>
          </button>
        </li>
      ))}
    </ul>
  );
}
