/*
 * Lists the messages kept for later in a side panel, each as a card that leads back to the message
 * or removes it from the list. The cards come from savedState, which startSavedMessages fills
 * whenever the panel opens, so the component starts no first load itself. It polls for renewals,
 * offers a retry after a failure and hands clicks on to openSavedMessage and toggleSaved. Each
 * card looks up its conversation in the team data by channel id, and that decides its label and
 * whether it can be opened.
 */
import "./SavedMessagesPanel.css";
import type { Message } from "../../contracts/messages";
import { getMessagePreviewText } from "../../conversation/markdown/plain-text";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { returnToConversation } from "../../core/navigation/navigate";
import { isBetweenPeople } from "../../core/team/between-people";
import { findChannel } from "../../core/team/team";
import { useTranslate } from "../../language/useTranslate";
import { BotBadge } from "../../ui/BotBadge";
import { Callout } from "../../ui/Callout";
import { EmptyState } from "../../ui/EmptyState";
import { IconButton } from "../../ui/IconButton";
import { Loading } from "../../ui/Loading";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { RelativeTime } from "../../ui/RelativeTime";
import { SidePanel } from "../../ui/SidePanel";
import { usePolling } from "../../ui/usePolling";
import {
  mostListed,
  openSavedMessage,
  renewSavedMessages,
  retrySavedMessages,
  savedState,
  toggleSaved,
} from "./saved-messages";

/** The messages that the person keeps for later, the latest first. */
export function SavedMessagesPanel() {
  const t = useTranslate();
  const core = useCore();
  const { list, loading, failed } = useFeatureState(savedState, (state) => state);
  // Asks again every five minutes (300,000 ms). renewSavedMessages does nothing while a load runs
  // or after one has failed, so polling does not clear the error; the retry button does.
  usePolling(() => renewSavedMessages(core), { everyMs: 300_000 });

  function describeCount(): string | undefined {
    if (loading) return t("불러오는 중…");
    if (failed) return undefined;
    // The server is asked for at most mostListed messages, so a list of that length may have older
    // ones behind it. With 37 messages the subtitle reads "37 saved", with 100 it reads "The
    // latest 100".
    return list.length < mostListed
      ? t(`${list.length}개`, `${list.length} saved`)
      : t(`최근 ${list.length}개`, `The latest ${list.length}`);
  }

  // A load leaves the old list in savedState, so the cards are hidden while loading but stand
  // under the error when a load fails. The empty state needs both flags off, or it would claim
  // that nothing is saved before the answer is known.
  return (
    <SidePanel
      className="info-panel activity-side-panel saved-messages-panel"
      icon="bookmark"
      iconFilled
      title={t("나중에 보기")}
      subtitle={describeCount()}
      closeLabel={t("나중에 보기 닫기")}
      onClose={() => returnToConversation(core)}
    >
      <div className="saved-message-list" aria-busy={loading}>
        {loading && <Loading text={t("저장한 메시지를 불러오는 중…")} shape="cards" />}
        {failed && (
          <Callout kind="danger" onRetry={() => retrySavedMessages(core)}>
            {t("나중에 볼 메시지를 불러오지 못했습니다.")}
          </Callout>
        )}
        {!loading && !failed && list.length === 0 && (
          <div className="saved-message-empty">
            <EmptyState
              icon="bookmark"
              title={t("저장한 메시지가 없습니다.")}
              text={t("메시지의 책갈피 버튼을 눌러 나중에 다시 볼 수 있습니다.")}
            />
          </div>
        )}
        {!loading && list.map((message) => <SavedMessageCard key={message.id} message={message} />)}
      </div>
    </SidePanel>
  );
}

/** Leads back to a saved message. One whose conversation the person has left can only be let go. */
function SavedMessageCard({ message }: { message: Message }) {
  const t = useTranslate();
  const core = useCore();
  const { channelId, author, createdAt } = message;
  const isDirect = useSlice(({ team }) => isBetweenPeople(team.bootstrap, channelId));
  // Undefined when the team data has no such channel, and then the card cannot be opened, though
  // its remove button still works. A direct message is exempt, because openSavedMessage can bring
  // a closed one back.
  const channelName = useSlice(({ team }) => findChannel(team.bootstrap, channelId)?.displayName);
  return (
    <article className="saved-message-card">
      <button
        type="button"
        className="saved-message-open"
        disabled={!isDirect && channelName === undefined}
        onClick={() => void openSavedMessage(core, message)}
      >
        <span className="activity-avatar">
          <PersonAvatar person={author} />
        </span>
        <span className="saved-message-text">
          <span className="saved-message-meta">
            <strong>{author.displayName}</strong>
            <BotBadge author={author} />
            <small>
              {isDirect
                ? t("다이렉트 메시지", "Direct message")
                : `#${channelName ?? t("접근할 수 없는 대화")}`}
            </small>
          </span>
          <span className="saved-message-preview">{getMessagePreviewText(message, t)}</span>
          <RelativeTime time={createdAt} />
        </span>
      </button>
      <IconButton
        className="saved-message-remove"
        icon="bookmark"
        filled
        label={t("나중에 보기에서 제거")}
        onClick={() => void toggleSaved(core, message)}
      />
    </article>
  );
}
