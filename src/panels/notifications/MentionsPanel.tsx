/*
 * Shows the mentions from `notificationState` in a side panel, with `mentionsStatus` deciding what
 * `LoadState` receives. It gets the list only when that is "loaded" and an error text only when it
 * is "failed"; in any other state it gets neither. Rendering the panel starts no load by itself:
 * only the retry calls `loadMentions`.
 */
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { returnToConversation } from "../../core/navigation/navigate";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { EmptyState } from "../../ui/EmptyState";
import { LoadState } from "../../ui/LoadState";
import { SidePanel } from "../../ui/SidePanel";
import { NotificationList } from "./NotificationList";
import { notificationState } from "./notification-state";
import { loadMentions } from "./notifications";

/** The latest messages that mention the person. */
export function MentionsPanel() {
  const t = useTranslate();
  const core = useCore();
  const { mentions, mentionsStatus } = useFeatureState(notificationState, (state) => state);
  // Three loaded mentions give the subtitle `3개` or its translation. Before that there is no
  // subtitle, so a list that has not arrived is not counted as zero.
  return (
    <SidePanel
      id="recent-mentions-panel"
      icon="at"
      title={t("최근 멘션")}
      subtitle={
        mentionsStatus === "loaded"
          ? t(`${mentions.length}개`, countOf(mentions.length, "mention"))
          : undefined
      }
      onClose={() => returnToConversation(core)}
    >
      <LoadState
        data={mentionsStatus === "loaded" ? mentions : undefined}
        error={mentionsStatus === "failed" ? t("멘션을 불러오지 못했습니다.") : undefined}
        onRetry={() => void loadMentions(core)}
        loading={t("멘션을 불러오는 중…")}
        shape="cards"
        empty={<EmptyState icon="at" title={t("아직 나를 멘션한 메시지가 없어요.")} />}
      >
        {(list) => <NotificationList notifications={list} />}
      </LoadState>
    </SidePanel>
  );
}
