/*
 * Renders one search hit as a single button, with subject, senders, excerpt and, at its foot, the
 * account and the date. The query is handed on so that SearchHighlight can work on the subject and
 * the excerpt. A press leaves the results and then navigates to the path built from the mail's id;
 * nothing is held in state here.
 */
import "../../panels/search/SearchResultCard.css";
import "./FoundMail.css";
import type { MailSearchHit } from "../../contracts/mail-search";
import { useCore } from "../../core/context";
import { navigate } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { buildMailPath } from "../../lib/routes";
import { leaveResults } from "../../panels/search/open-result";
import { SearchHighlight } from "../../panels/search/SearchHighlight";
import { Icon } from "../../ui/Icon";
import { MailTime } from "../MailTime";
import { nameSenders } from "../name-senders";

interface FoundMailProps {
  mail: MailSearchHit;
  query: string;
}

/** A mail that the search has found; a press opens its conversation. */
export function FoundMail({ mail, query }: FoundMailProps) {
  const t = useTranslate();
  const core = useCore();
  // The id of the hit goes into the path as messageId. An empty subject shows a translated
  // placeholder without highlighting, and attachments is only tested for truth, to choose the
  // icon.
  const { id: messageId, subject, from, excerpt, accountEmail, date, attachments } = mail;
  return (
    <button
      type="button"
      className="search-result found-mail"
      onClick={() => {
        leaveResults();
        navigate(core, buildMailPath({ messageId }));
      }}
    >
      <span className="search-result-first found-mail-subject">
        <Icon name={attachments ? "paperclip" : "mail"} size={16} />
        <span>{subject ? <SearchHighlight text={subject} query={query} /> : t("(제목 없음)")}</span>
      </span>
      <span className="found-mail-sender">{nameSenders(from)}</span>
      <span className="search-result-text">
        <SearchHighlight text={excerpt} query={query} />
      </span>
      <span className="search-result-detail found-mail-place">
        <span>{accountEmail}</span>
        <MailTime date={date} />
      </span>
    </button>
  );
}
