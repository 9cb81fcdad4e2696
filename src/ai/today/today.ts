import { getAiCalendarConnections } from "../../api/ai/calendar";
import { getAiToday, updateAiTodayItem } from "../../api/ai/today";
import type { CalendarConnectionList } from "../../contracts/ai/calendar";
import type { TodayBriefing, TodayItemStatus } from "../../contracts/ai/today";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { describeRefusal } from "../../lib/describe-refusal";
import { isAssistantOpen } from "../assistant";

interface TodayState {
  briefing: TodayBriefing | undefined;
  loadedAt: number;
  isLoading: boolean;
  /** The person, or a change of their calendar, asked for the latest; a load that runs already may miss it. */
  refresh: "none" | "waiting" | "running" | "done";
  /** The item that is being dealt with. */
  changingId: string | undefined;
  calendars: CalendarConnectionList;
  error: string | undefined;
}

/** The person's work and calendar of the day. It begins anew with the panel. */
export const today = new FeatureState<TodayState>(() => ({
  briefing: undefined,
  loadedAt: 0,
  isLoading: false,
  refresh: "none",
  changingId: undefined,
  calendars: { availableProviders: [], connections: [] },
  error: undefined,
}));

const freshMs = 60_000;
const requests = ["today", "today item", "today calendars"] as const;

/** Forgets the day, with all that is under way, once the panel has been closed. */
export function leaveToday(core: Core): void {
  if (isAssistantOpen(core.state)) return;
  for (const request of requests) core.guards.bump(request);
  today.reset(core);
}

/** Loads the day again unless that has just been done. */
export function keepTodayFresh(core: Core): void {
  if (Date.now() - today.get(core).loadedAt < freshMs) return;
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
  try {
    const briefing = await getAiToday(isRefresh);
    guard.apply(() =>
      today.patch(core, (state) => ({
        briefing,
        loadedAt: Date.now(),
        refresh: state.refresh === "running" ? "done" : state.refresh,
      })),
    );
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

/** Completes, reopens or hides an item, one at a time. */
export async function changeTodayItem(core: Core, id: string, status: TodayItemStatus): Promise<void> {
  if (today.get(core).changingId !== undefined) return;
  const guard = core.guards.latest("today item");
  today.patch(core, { changingId: id, error: undefined });
  try {
    const briefing = await updateAiTodayItem(id, status);
    guard.apply(() => today.patch(core, { briefing }));
  } catch (failure) {
    const error = describeRefusal(failure, core.t("브리핑 항목을 변경하지 못했습니다."));
    guard.apply(() => today.patch(core, { error }));
  }
  guard.apply(() => today.patch(core, { changingId: undefined }));
}
