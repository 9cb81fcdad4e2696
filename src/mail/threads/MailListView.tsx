/*
 * Puts together the list side of the mailbox from the chosen folder, search and filter. The choice
 * decides which body appears: threads, local drafts or the outbox. The ticked threads decide what
 * surrounds it: with a selection the bulk actions stand alone in the toolbar and their notes
 * below, without one the title and the troubles take those places. The title and read filter
 * follow the same state, and the filter writes its choice back through chooseMailList.
 */
import "./MailListView.css";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { ToggleButtons } from "../../ui/ToggleButtons";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { mailFolders } from "../mailbox/folders";
import { chooseMailList, hasThreads } from "../mailbox/list";
import { mailbox } from "../mailbox/mailbox";
import { useCurrentMailAccount } from "../mailbox/useMailAccounts";
import { threadChanges } from "./change-threads";
import { MailBulkActions, MailBulkNotes } from "./MailBulkActions";
import { MailDraftList } from "./MailDraftList";
import { MailOutbox } from "./MailOutbox";
import { MailSyncProgress } from "./MailSyncProgress";
import { MailThreads } from "./MailThreads";
import { MailTroubles } from "./MailTroubles";
import { useTickedThreads } from "./useTickedThreads";

/** What lies in the chosen folder; `isCovered` while a conversation stands over it. */
export function MailListView({ isCovered }: { isCovered: boolean }) {
  const choice = useFeatureState(mailbox, (state) => state.choice);
  const ticked = useTickedThreads();
  // Called on every render with the current value, since hooks can't be conditional; the view
  // stays mounted while it is covered.
  useKeptFocus(isCovered);
  // A covered list is inert: it can be neither focused nor clicked, yet keeps its state. The
  // scrolling part has the whole choice as its key, so another folder, search or filter builds it
  // anew and it starts at the top. The sync progress stands above the results during a search, and
  // below the list otherwise.
  return (
    <div className="mail-list-view" inert={isCovered}>
      <div className="mail-toolbar">
        {hasThreads(choice) && <MailBulkActions ticked={ticked} />}
        {ticked.length === 0 && <FolderTitle />}
      </div>
      <div key={JSON.stringify(choice)} className="mail-list-scroll">
        {choice.query !== "" && <MailSyncProgress />}
        {hasThreads(choice) && <MailThreads />}
        {choice.folder === "local-drafts" && <MailDraftList />}
        {choice.folder === "outbox" && <MailOutbox />}
        {choice.query === "" && <MailSyncProgress />}
      </div>
      {ticked.length > 0 ? <MailBulkNotes ticked={ticked} /> : <MailTroubles />}
    </div>
  );
}

function FolderTitle() {
  const t = useTranslate();
  const choice = useFeatureState(mailbox, (state) => state.choice);
  // Undefined until the threads are loaded, in which case no count appears. A loaded but empty
  // list does show its count of 0.
  const count = useFeatureState(mailbox, ({ threads }) => threads?.length);
  const isWorking = useFeatureState(threadChanges, ({ byThread }) => byThread.size > 0);
  const account = useCurrentMailAccount();
  // The built-in folders come first and have labels to translate. A folder of the account itself
  // is shown by the name it has there, and a general title stands in when neither is found.
  const fixed = mailFolders.find(({ id }) => id === choice.folder);
  const own = account?.folders.find(({ id }) => id === choice.folder);
  return (
    <>
      <h2>{fixed ? t(fixed.label) : (own?.name ?? t("메일 목록"))}</h2>
      {hasThreads(choice) && (
        <>
          <span role="status" className="mail-list-count">
            {isWorking
              ? t("메일 작업을 처리하고 있습니다…")
              : count !== undefined &&
                t(`불러온 대화 ${count}개`, `${countOf(count, "conversation")} loaded`)}
          </span>
          <ReadFilter />
        </>
      )}
    </>
  );
}

function ReadFilter() {
  const t = useTranslate();
  const core = useCore();
  // The state holds a boolean while the buttons work with two values, so it is translated in both
  // directions here.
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
