import { maxMailSearchLength } from "../../contracts/mail";
import "./MailListView.css";
import { useEffect, useState } from "react";
import { mailApi } from "../../api/mail";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { IconButton } from "../../ui/IconButton";
import { SearchField } from "../../ui/SearchField";
import { ToggleButtons } from "../../ui/ToggleButtons";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { FolderPaneToggle } from "../mailbox/FolderPaneToggle";
import { mailFolders } from "../mailbox/folders";
import { chooseMailList } from "../mailbox/list";
import { type MailListChoice, mailbox, runMailRequest } from "../mailbox/mailbox";
import { useCurrentMailAccount, useShownMailAccounts } from "../mailbox/useMailAccounts";
import { MailDraftList } from "./MailDraftList";
import { MailOutbox } from "./MailOutbox";
import { MailSyncProgress } from "./MailSyncProgress";
import { MailThreads } from "./MailThreads";

/** Two folders hold something else: what is being written, and what is on its way. */
const hasThreads = ({ folder }: MailListChoice) => folder !== "local-drafts" && folder !== "outbox";

/** What lies in the chosen folder; `isCovered` while a conversation stands over it. */
export function MailListView({ isCovered }: { isCovered: boolean }) {
  const choice = useFeatureState(mailbox, (state) => state.choice);
  useKeptFocus(isCovered);
  return (
    <div className="mail-list-view" inert={isCovered}>
      <MailListToolbar />
      <div key={JSON.stringify(choice)} className="mail-list-scroll">
        <MailSyncProgress />
        {hasThreads(choice) && <MailThreads />}
        {choice.folder === "local-drafts" && <MailDraftList />}
        {choice.folder === "outbox" && <MailOutbox />}
      </div>
    </div>
  );
}

function MailListToolbar() {
  const t = useTranslate();
  const core = useCore();
  const shown = useShownMailAccounts();
  const isFiltered = useFeatureState(mailbox, ({ choice }) => hasThreads(choice));
  const synchronise = async () => {
    for (const { id } of shown) await mailApi.sync(id);
  };
  return (
    <div className="mail-toolbar">
      <FolderPaneToggle />
      <FolderTitle />
      {isFiltered && <ReadFilter />}
      <MailSearchField />
      <IconButton
        icon="refresh"
        label={t("메일 새로고침")}
        onClick={() => void runMailRequest(core, synchronise)}
      />
    </div>
  );
}

function FolderTitle() {
  const t = useTranslate();
  const folder = useFeatureState(mailbox, ({ choice }) => choice.folder);
  const account = useCurrentMailAccount();
  const fixed = mailFolders.find(({ id }) => id === folder);
  const own = account?.folders.find(({ id }) => id === folder);
  return <h2>{fixed ? t(fixed.label) : (own?.name ?? t("메일 목록"))}</h2>;
}

const typingPauseMs = 300;

function MailSearchField() {
  const t = useTranslate();
  const core = useCore();
  const [text, setText] = useState("");
  useEffect(() => {
    const query = text.trim();
    const timer = setTimeout(() => {
      if (mailbox.get(core).choice.query !== query) chooseMailList(core, { query });
    }, typingPauseMs);
    return () => clearTimeout(timer);
  }, [core, text]);
  return (
    <SearchField
      className="mail-search-field"
      label={t("메일 제목, 발신자 및 본문 검색")}
      placeholder={t("제목·발신자·본문 검색")}
      clearLabel={t("검색 지우기")}
      maxLength={maxMailSearchLength}
      value={text}
      onChange={setText}
    />
  );
}

function ReadFilter() {
  const t = useTranslate();
  const core = useCore();
  const unreadOnly = useFeatureState(mailbox, ({ choice }) => choice.unreadOnly);
  return (
    <ToggleButtons
      label={t("읽음 상태")}
      choices={[
        { value: "all", label: t("전체 메일") },
        { value: "unread", label: t("안 읽은 메일") },
      ]}
      value={unreadOnly ? "unread" : "all"}
      onChange={(value) => chooseMailList(core, { unreadOnly: value === "unread" })}
    />
  );
}
