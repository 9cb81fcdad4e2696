import "./JumpToLatest.css";
import { Suspense } from "react";
import { useCore, useSlice } from "../../core/context";
import { jumpToLatest } from "../../core/messages/open";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { searchOpenConversation } from "../../panels/search/search";

const RecentMessageToast = lazyScreen(
  () => import("./RecentMessageToast"),
  (module) => module.RecentMessageToast,
);

/** Offers the way back to the latest message once the reader is far from it. */
export function JumpToLatest() {
  const t = useTranslate();
  const core = useCore();
  const isFar = useSlice(({ timeline }) => timeline.farFromLatest);
  const hasTarget = useSlice(({ view }) => view.target !== undefined);
  // At a found message the list itself leads back.
  if (!isFar || hasTarget) return null;
  return (
    <div className="way-to-latest">
      <Suspense>
        <RecentMessageToast
          latestLabel={t("최근 메시지로 이동")}
          searchLabel={t("현재 대화 검색")}
          dismissLabel={t("닫기")}
          onLatest={() => jumpToLatest(core)}
          onSearch={() => {
            searchOpenConversation(core);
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
