/*
 * Lists the current team's unsent conversation drafts and lets the person go on with, copy or
 * delete them. `DraftsView` reads the shared draft list and the team, works out where the person
 * can still write, and hands that to `DraftCard` as `canGoOn`. The card then chooses between a
 * button that opens the conversation and plain text with a copy button, while `DraftContent` draws
 * the same inner part for both. Deleting goes through `deleteDraft`, and the screen follows the
 * shared list.
 */
import "./DraftsView.css";
import { useMemo } from "react";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { MiddleScreen } from "../../core/navigation/MiddleScreen";
import { navigate } from "../../core/navigation/navigate";
import { isBetweenPeople } from "../../core/team/between-people";
import { openInDirectMessage } from "../../core/team/closed-direct-messages";
import { listPostTargets } from "../../core/team/rights";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { recentTimeFormat } from "../../lib/format";
import { buildConversationPath } from "../../lib/routes";
import { EmptyState } from "../../ui/EmptyState";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { useCopy } from "../../ui/useCopy";
import { listTeamDrafts, type TeamDraft } from "./draft-list";
import { draftLists } from "./draft-state";
import { deleteDraft } from "./drafts";

/** Everything that was begun in this team and not sent. */
export function DraftsView() {
  const t = useTranslate();
  // Replies are kept in a list of their own, `draftLists.replies`, and do not appear here.
  const list = useFeatureState(draftLists.conversations, (drafts) => drafts.list);
  const team = useSlice((state) => state.team);
  // `listTeamDrafts` keeps the draft of a vanished conversation if a name was stored with it, so a
  // card may have no conversation left to open.
  const drafts = useMemo(() => listTeamDrafts(list, team.bootstrap), [list, team.bootstrap]);
  // The filter leaves out read-only conversations; the set turns the check for each card into a
  // plain lookup.
  const writable = useMemo(() => {
    const targets = listPostTargets(team).filter(({ canPost }) => canPost);
    return new Set(targets.map(({ id }) => id));
  }, [team]);
  return (
    <MiddleScreen className="drafts-view" titleId="drafts-view-title">
      <header className="conversation-header drafts-view-header">
        <span className="drafts-view-mark">
          <Icon name="pencil" />
        </span>
        <h1 id="drafts-view-title">{t("초안")}</h1>
        <small>{t(`${drafts.length} 개`, `${drafts.length}`)}</small>
      </header>
      <div className="drafts-view-scroll">
        {drafts.length === 0 ? (
          <div className="drafts-empty">
            <EmptyState
              icon="pencil"
              title={t("저장된 초안이 없습니다.")}
              text={t("메시지를 작성하다 대화를 이동하면 여기에 자동으로 보관됩니다.")}
            />
          </div>
        ) : (
          <div className="drafts-list">
            <p className="drafts-help">
              {t("초안을 선택하면 원래 대화의 작성창에서 이어서 작성할 수 있습니다.")}
            </p>
            {drafts.map((draft) => (
              <DraftCard
                key={draft.conversationId}
                draft={draft}
                // A direct message that was closed comes back with its draft.
                canGoOn={
                  writable.has(draft.conversationId) || isBetweenPeople(team.bootstrap, draft.conversationId)
                }
              />
            ))}
          </div>
        )}
      </div>
    </MiddleScreen>
  );
}

interface DraftCardProps {
  draft: TeamDraft;
  /** Otherwise its words can only be read and copied. */
  canGoOn: boolean;
}

function DraftCard({ draft, canGoOn }: DraftCardProps) {
  const t = useTranslate();
  const core = useCore();
  const { conversationId, kind, displayName, text } = draft;
  const { copied, copy } = useCopy(text, 1600);
  const deleteLabel = t("초안 삭제");
  const open = () => {
    const goThere = () => navigate(core, buildConversationPath(kind, conversationId));
    // A direct message may have been closed, so the navigation is handed to `openInDirectMessage`
    // as a callback instead of being run at once. A channel needs no such step. The click does not
    // wait for the promise.
    if (kind === "direct") void openInDirectMessage(core, conversationId, goThere);
    else goThere();
  };
  // The delete button stands beside the opening button, not in it, because HTML allows no button
  // inside another. Without `canGoOn` the content is no button at all, and copying takes the place
  // of opening.
  return (
    <article className="draft-card">
      {canGoOn ? (
        <button type="button" className="draft-card-open" onClick={open}>
          <DraftContent draft={draft} canGoOn />
        </button>
      ) : (
        <>
          <div className="draft-card-open">
            <DraftContent draft={draft} canGoOn={false} />
          </div>
          <IconButton
            icon={copied ? "check" : "copy"}
            label={`${displayName} · ${t(copied ? "복사됨" : "메시지 본문 복사")}`}
            onClick={() => void copy()}
          />
        </>
      )}
      <IconButton
        className="draft-card-delete"
        icon="trash"
        label={`${displayName} · ${deleteLabel}`}
        title={deleteLabel}
        onClick={() => deleteDraft(core, { id: conversationId })}
      />
    </article>
  );
}

/**
 * Returns only inline elements, since a `button` may not contain block content such as a `div`.
 */
function DraftContent({ draft, canGoOn }: DraftCardProps) {
  const t = useTranslate();
  const language = useLanguage();
  const { kind, displayName, text, updatedAt } = draft;
  return (
    <>
      <span className="draft-card-icon" aria-hidden="true">
        {kind === "direct" ? <Icon name="message" size={16} /> : "#"}
      </span>
      <span className="draft-card-copy">
        <span className="draft-card-heading">
          <strong>{displayName}</strong>
          {!canGoOn && <small>{t("더 이상 글을 쓸 수 없는 대화")}</small>}
          <time dateTime={updatedAt}>{recentTimeFormat(language).format(Date.parse(updatedAt))}</time>
        </span>
        <span className="draft-card-preview">{text}</span>
      </span>
    </>
  );
}
