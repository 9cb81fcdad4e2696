/*
 * Draws what stands above the loaded messages: nothing, a note that the list is full, or a button
 * that loads earlier ones. The choice comes from the timeline slice alone. A click starts
 * loadEarlierMessages without waiting for it, and the button then follows loadingOlder and
 * olderFailed.
 */
import { useCore, useSlice } from "../../core/context";
import { loadEarlierMessages } from "../../core/messages/open";
import { maxTimelineMessages } from "../../core/messages/timeline";
import { useTranslate } from "../../language/useTranslate";

/** Leads to earlier messages, above the first one that has been loaded. */
export function HistoryControl() {
  const t = useTranslate();
  const core = useCore();
  const isShown = useSlice(({ timeline }) => timeline.hasOlder && !timeline.loadingFirstPage);
  const isFull = useSlice(({ timeline }) => timeline.messages.length >= maxTimelineMessages);
  const isLoading = useSlice(({ timeline }) => timeline.loadingOlder);
  const hasFailed = useSlice(({ timeline }) => timeline.olderFailed);
  if (!isShown) return null;
  if (isFull) {
    return (
      <p className="message-history-control" role="status">
        {t("메시지 1,000개를 표시 중입니다. 더 이전 내역은 대화 검색에서 확인하세요.")}
      </p>
    );
  }
  // Loading is asked before failure, so a retry under way reads as loading even if olderFailed
  // were still set.
  const text = isLoading
    ? "이전 메시지를 불러오는 중…"
    : hasFailed
      ? "이전 메시지 조회 실패 · 다시 시도"
      : "이전 메시지";
  return (
    <button
      type="button"
      className="message-history-control button button-quiet button-small"
      disabled={isLoading}
      onClick={() => void loadEarlierMessages(core)}
    >
      {t(text)}
    </button>
  );
}
