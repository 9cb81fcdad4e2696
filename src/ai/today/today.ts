import { getAiCalendarConnections } from "../../api/ai/calendar";
import { getAiToday, updateAiTodayItem } from "../../api/ai/today";
import { doOnce } from "../../api/unanswered";
import type { CalendarConnectionList } from "../../contracts/ai/calendar";
import type { TodayBriefing, TodayItem, TodayItemStatus } from "../../contracts/ai/today";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { describeRefusal } from "../../lib/describe-refusal";
import { truncateText } from "../../lib/message-text";
import { PressLine } from "../../lib/press-line";
import { isAssistantOpen } from "../assistant";
import { leavePreparations } from "./meeting-prep/preparations";

interface ItemChange {
  readonly id: string;
  readonly status: TodayItemStatus;
  /** The step at which the server had made it. */
  readonly endedAt?: number;
}

interface TodayState {
  briefing: TodayBriefing | undefined;
  /** The step at which it was asked for. */
  askedAt: number;
  /** Counts what is asked and done, so that their order is known. */
  step: number;
  loadedAt: number;
  isLoading: boolean;
  /** The person, or a change of their calendar, asked for the latest; a load that runs already may miss it. */
  refresh: "none" | "waiting" | "running" | "done";
  /** What the person has done with the items and no briefing shows for certain. */
  changes: readonly ItemChange[];
  /** Changes reach the server in their order. */
  line: PressLine;
  calendars: CalendarConnectionList;
  error: string | undefined;
}

/** The person's work and calendar of the day. It begins anew with the panel. */
export const today = new FeatureState<TodayState>(() => ({
  briefing: undefined,
  askedAt: 0,
  step: 0,
  loadedAt: 0,
  isLoading: false,
  refresh: "none",
  changes: [],
  line: new PressLine(),
  calendars: { availableProviders: [], connections: [] },
  error: undefined,
}));

const freshMs = 60_000;
const requests = ["today", "today calendars"] as const;

/** Forgets the day, with all that is under way, once the panel has been closed. */
export function leaveToday(core: Core): void {
  if (isAssistantOpen(core.state)) return;
  for (const request of requests) core.guards.bump(request);
  today.reset(core);
  leavePreparations(core);
}

/** Loads the day again unless that has just been done. */
export function keepTodayFresh(core: Core): void {
  // A clock that was ahead may have been put right since.
  if (Math.abs(Date.now() - today.get(core).loadedAt) < freshMs) return;
  void loadToday(core);
  void loadCalendars(core);
}

/** Shows what has changed since: after a load that is under way, if there is one. */
export function refreshToday(core: Core): void {
  const { isLoading } = today.get(core);
  today.patch(core, { refresh: "waiting" });
  if (!isLoading) void loadToday(core);
}

async function loadToday(core: Core): Promise<void> {
  const { isLoading, refresh } = today.get(core);
  if (isLoading) return;
  const isRefresh = refresh === "waiting";
  const guard = core.guards.latest("today");
  today.patch(core, { isLoading: true, error: undefined, ...(isRefresh && { refresh: "running" }) });
  const askedAt = takeStep(core);
  try {
    const briefing = await getAiToday(isRefresh);
    guard.apply(() => {
      adopt(core, briefing, askedAt);
      today.patch(core, ({ refresh: now }) => ({
        loadedAt: Date.now(),
        refresh: now === "running" ? "done" : now,
      }));
    });
  } catch (failure) {
    const error = describeRefusal(failure, core.t("오늘 브리핑을 불러오지 못했습니다."));
    guard.apply(() =>
      today.patch(core, (state) => ({
        error,
        refresh: state.refresh === "running" ? "none" : state.refresh,
      })),
    );
  }
  guard.apply(() => {
    today.patch(core, { isLoading: false });
    if (today.get(core).refresh === "waiting") void loadToday(core);
  });
}

/** A list that cannot be had stays as it was. */
async function loadCalendars(core: Core): Promise<void> {
  const guard = core.guards.latest("today calendars");
  const calendars = await getAiCalendarConnections().catch(() => undefined);
  if (calendars) guard.apply(() => today.patch(core, { calendars }));
}

function takeStep(core: Core): number {
  today.patch(core, ({ step }) => ({ step: step + 1 }));
  return today.get(core).step;
}

/** Takes in a briefing, unless there is a newer one. What was done after it had been asked for, it cannot know. */
function adopt(core: Core, briefing: TodayBriefing, askedAt: number): void {
  today.patch(core, ({ changes, askedAt: lastAskedAt }) =>
    askedAt < lastAskedAt
      ? {}
      : { briefing, askedAt, changes: changes.filter(({ endedAt = askedAt }) => endedAt >= askedAt) },
  );
}

/** The items as the person has left them. */
export function applyChanges(
  items: readonly TodayItem[],
  changes: readonly ItemChange[],
): readonly TodayItem[] {
  return items.map((item) => {
    const { status = item.status } = changes.findLast(({ id }) => id === item.id) ?? {};
    return status === item.status ? item : { ...item, status, completedAt: null };
  });
}

const untilOnline = async () => {
  if (navigator.onLine === false) {
    await new Promise((resolve) => addEventListener("online", resolve, { once: true }));
  }
};

const longestName = 40;

/**
 * Completes, reopens or hides an item. It shows at once; the server hears of one change after the other, as soon as there is a
 * connection.
 */
export async function changeTodayItem(core: Core, id: string, status: TodayItemStatus): Promise<void> {
  const { line, briefing: shown } = today.get(core);
  const made: ItemChange = { id, status };
  const replace = (...changes: ItemChange[]) => {
    today.patch(core, (state) => ({
      changes: state.changes.flatMap((one) => (one === made ? changes : one)),
    }));
  };
  today.patch(core, ({ changes }) => ({ changes: [...changes, made], error: undefined }));
  void line.add(untilOnline);
  try {
    await line.add(async () => {
      const askedAt = takeStep(core);
      const briefing = await doOnce(
        () => updateAiTodayItem(id, status),
        async () => {
          const newest = await getAiToday();
          return newest.items.some((item) => item.id === id && item.status === status) ? newest : undefined;
        },
      );
      if (today.get(core).line !== line) return;
      replace({ ...made, endedAt: takeStep(core) });
      adopt(core, briefing, askedAt);
    });
  } catch (failure) {
    const error = describeRefusal(failure, core.t("브리핑 항목을 변경하지 못했습니다."));
    replace();
    // The item may stand far below, or behind another view by now.
    const { text = "" } = shown?.items.find((item) => item.id === id) ?? {};
    const name = text.length > longestName ? `${truncateText(text, longestName)}…` : text;
    core.notify({ text: name ? `${name}: ${error}` : error });
  }
}
