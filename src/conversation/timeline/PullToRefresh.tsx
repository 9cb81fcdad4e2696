/*
 * Turns the state of a pull into a small sign at the edge of the list. The hook watches the list
 * and gives the current pull and the edge being refreshed; the helpers from pull turn these into a
 * wording and a position.
 */
import "./PullToRefresh.css";
import { type RefObject, useEffect } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { isPullReady, placePullIndicator } from "./pull";
import { usePullToRefresh } from "./usePullToRefresh";

interface PullToRefreshProps {
  list: RefObject<HTMLElement | null>;
  onRefreshing: (isRefreshing: boolean) => void;
}

/** Lets phones pull the list beyond its edge, and tells there what letting go will do. */
export function PullToRefresh({ list, onRefreshing }: PullToRefreshProps) {
  const t = useTranslate();
  const { pull, refreshing } = usePullToRefresh(list);
  // Stands before the early return, so the end of a refresh is reported even when nothing is drawn
  // any more.
  useEffect(() => onRefreshing(refreshing !== undefined), [refreshing, onRefreshing]);
  if (pull === undefined && refreshing === undefined) return null;
  const edge = refreshing ?? pull?.edge ?? "top";
  const state = refreshing ? "refreshing" : pull && isPullReady(pull) ? "ready" : "";
  const text =
    state === "refreshing"
      ? "대화를 새로고침하는 중…"
      : state === "ready"
        ? "놓아서 새로고침"
        : "당겨서 새로고침";
  // At the top, a distance of 64 gives 64 - 52 = 12, the same offset as while refreshing.
  const top = placePullIndicator(edge, pull?.distance ?? 0, refreshing !== undefined);
  return (
    <div
      className={`conversation-pull-refresh ${state} ${edge}`}
      role="status"
      style={{ transform: `translate(-50%, ${top}px)` }}
    >
      <Icon name="refresh" size={16} />
      {t(text)}
    </div>
  );
}
