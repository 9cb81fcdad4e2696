/*
 * Puts the scrolling list together: the control for earlier messages, the signs of loading and
 * failure, the start of the conversation, the rows, and the place called conversationEnd. Rows
 * come from one memoized selector and go to both ConversationStart and MessageRows. Two hooks do
 * the scrolling, and on narrow screens PullToRefresh is laid over the same list element.
 */
import "./MessageList.css";
import { Suspense, useMemo, useRef, useState } from "react";
import { serverNow } from "../../api/server-clock";
import { useCore, useSlice } from "../../core/context";
import { jumpToLatest, retryOpening } from "../../core/messages/open";
import { Place } from "../../core/Place";
import { useTranslate } from "../../language/useTranslate";
import { formatDayKey } from "../../lib/format";
import { lazyScreen } from "../../lib/lazy";
import { useNarrowScreen } from "../../lib/screen";
import { Button } from "../../ui/Button";
import { Loading } from "../../ui/Loading";
import { useClock } from "../../ui/RelativeTime";
import { useMessageSettings } from "../message/MessageSettings";
import { ConversationStart } from "../welcome/ConversationStart";
import { HistoryControl } from "./HistoryControl";
import { MessageRows } from "./MessageRows";
import { createRowSelector } from "./shown-messages";
import { useHighlightScroll } from "./useHighlightScroll";
import { useTimelineScroll } from "./useTimelineScroll";

/**
 * The Suspense around it has no fallback and holds nothing else, so the messages stay in view
 * while this module is still being loaded.
 */
const PullToRefresh = lazyScreen(
  () => import("./PullToRefresh"),
  (module) => module.PullToRefresh,
);

/** The messages of the open conversation, from the earliest loaded one to those that are still being sent. */
export function MessageList() {
  const t = useTranslate();
  const core = useCore();
  const list = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const { clock } = useMessageSettings();
  // The day where the reader is, by the server's time. The selector never gets it: it stands among
  // the dependencies below so that a new day makes a new selector, and a divider that said 오늘 can
  // say 어제.
  const today = useClock(() => formatDayKey(serverNow(), clock.timeZone));
  // biome-ignore lint/correctness/useExhaustiveDependencies: at midnight the days get other names
  const shown = useSlice(useMemo(() => createRowSelector(clock), [clock, today]));
  const isLoading = useSlice(({ timeline }) => timeline.loadingFirstPage);
  // Failure wins over loading: with both set, the loading sign is hidden. The retry button then
  // appears only if the loading error is not told elsewhere.
  const hasFailed = useSlice(({ timeline }) => timeline.firstPageFailed);
  // The line above the composer that tells of it leads on as well, until something else is told there.
  const isFailureTold = useSlice(({ feedback }) => feedback.errorSource === "loading");
  const isLoadingEarlier = useSlice(({ timeline }) => timeline.loadingOlder);
  const isNarrow = useNarrowScreen();
  // Filled by the effect in PullToRefresh and read only for aria-busy. React keeps the setter the
  // same between renders, so passing it down does not make that effect run again.
  const [isRefreshing, setRefreshing] = useState(false);
  // The hook gets the refs, not the elements, because both are still null while this first
  // renders.
  useTimelineScroll(list, content);
  useHighlightScroll();

  return (
    <div className="message-list">
      {isNarrow && (
        <Suspense>
          <PullToRefresh list={list} onRefreshing={setRefreshing} />
        </Suspense>
      )}
      <PlaceInHistory />
      <div ref={list} className="message-scroll" aria-busy={isLoading || isLoadingEarlier || isRefreshing}>
        <div ref={content} className="message-list-content">
          <div className="scroll-spacer" />
          <HistoryControl />
          {isLoading && !hasFailed && <Loading text={t("메시지를 불러오는 중…")} shape="people" />}
          {hasFailed && !isFailureTold && (
            <Button className="message-history-control" onClick={() => retryOpening(core)}>
              {t("메시지를 불러오지 못했습니다.")} {t("다시 시도")}
            </Button>
          )}
          <ConversationStart rows={shown.rows} />
          <MessageRows {...shown} />
          <Place name="conversationEnd" />
        </div>
      </div>
    </div>
  );
}

/** Says that the list stands at a found message, and leads back to the latest one. */
function PlaceInHistory() {
  const t = useTranslate();
  const core = useCore();
  const hasTarget = useSlice(({ view }) => view.target !== undefined);
  if (!hasTarget) return null;
  return (
    <div className="search-context-toolbar" role="status">
      <span>{t("검색 결과 위치")}</span>
      <Button kind="quiet" small icon="chevron-down" onClick={() => jumpToLatest(core)}>
        {t("최신 메시지로 이동")}
      </Button>
    </div>
  );
}
