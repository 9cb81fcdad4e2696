import "./MessageList.css";
import { useMemo, useRef } from "react";
import { useActions, useSlice } from "../../core/context";
import { isAtTarget } from "../../core/navigation/view";
import { type Language, translate } from "../../language/translate";
import { Button } from "../../ui/Button";
import { Loading } from "../../ui/Loading";
import { ConversationActivities } from "./ConversationActivities";
import { ConversationStart } from "./ConversationStart";
import { HistoryControl } from "./HistoryControl";
import { MessageRows } from "./MessageRows";
import { PullIndicator } from "./PullIndicator";
import { createRowSelector } from "./shown-messages";
import { useHighlightScroll } from "./useHighlightScroll";
import { useMessageView } from "./useMessageView";
import { usePullToRefresh } from "./usePullToRefresh";
import { useTimelineScroll } from "./useTimelineScroll";

/** The messages of the open conversation, from the earliest loaded one to those that are still being sent. */
export function MessageList() {
  const list = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const view = useMessageView();
  const { language } = view.clock;
  const shown = useSlice(useMemo(() => createRowSelector(view.clock), [view.clock]));
  const isLoading = useSlice(({ timeline }) => timeline.loadingFirstPage);
  const isLoadingEarlier = useSlice(({ timeline }) => timeline.loadingOlder);
  const pull = usePullToRefresh(list);
  useTimelineScroll(list, content);
  useHighlightScroll();

  return (
    <div className="message-list">
      <PullIndicator {...pull} language={language} />
      <PlaceInHistory language={language} />
      <div
        ref={list}
        className="message-scroll"
        aria-live="polite"
        aria-busy={isLoading || isLoadingEarlier || pull.refreshing !== undefined}
      >
        <div ref={content} className="message-list-content">
          <div className="scroll-spacer" />
          <HistoryControl language={language} />
          {isLoading && <Loading text={translate(language, "메시지를 불러오는 중…")} shape="people" />}
          <ConversationStart rows={shown.rows} clock={view.clock} />
          <MessageRows {...shown} view={view} />
          <ConversationActivities language={language} />
        </div>
      </div>
    </div>
  );
}

/** Says that the list stands at a found message, and leads back to the latest one. */
function PlaceInHistory({ language }: { language: Language }) {
  const { jumpToLatest } = useActions();
  const hasTarget = useSlice(({ view }) => isAtTarget(view));
  if (!hasTarget) return null;
  return (
    <div className="search-context-toolbar" role="status">
      <span>{translate(language, "검색 결과 위치")}</span>
      <Button kind="quiet" small icon="chevron-down" onClick={jumpToLatest}>
        {translate(language, "최신 메시지로 이동")}
      </Button>
    </div>
  );
}
