import "./JumpToLatest.css";
import { Suspense } from "react";
import { useActions, useCore, useSlice, useWorkspaceLanguage } from "../../core/context";
import { isAtTarget } from "../../core/navigation/view";
import { translate } from "../../language/translate";
import { lazyScreen } from "../../lib/lazy";

const RecentMessageToast = lazyScreen(
  () => import("./RecentMessageToast"),
  (module) => module.RecentMessageToast,
);

/** Offers the way back to the latest message once the reader is far from it. */
export function WayToLatest() {
  const core = useCore();
  const actions = useActions();
  const language = useWorkspaceLanguage();
  const isFar = useSlice(({ timeline }) => timeline.farFromLatest);
  const hasTarget = useSlice(({ view }) => isAtTarget(view));
  // At a found message the list itself leads back.
  if (!isFar || hasTarget) return null;
  return (
    <div className="way-to-latest">
      <Suspense>
        <RecentMessageToast
          latestLabel={translate(language, "최근 메시지로 이동")}
          searchLabel={translate(language, "현재 대화 검색")}
          dismissLabel={translate(language, "닫기")}
          onLatest={actions.jumpToLatest}
          onSearch={() => {
            actions.searchOpenConversation();
            document.getElementById("global-search-input")?.focus();
          }}
          onDismiss={() => {
            core.scroll.dismiss();
            core.patch("timeline", { farFromLatest: false });
          }}
        />
      </Suspense>
    </div>
  );
}
