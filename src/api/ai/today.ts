import { TodayBriefing, type TodayItemStatus } from "../../contracts/ai/today";
import { get, patch, post, url } from "../request";

/** With `refresh`, the server first rebuilds the view from the latest work items. */
export const getAiToday = (refresh = false) =>
  refresh ? post(TodayBriefing, "/api/v1/ai/today") : get(TodayBriefing, "/api/v1/ai/today");

export const updateAiTodayItem = (itemId: string, status: TodayItemStatus) =>
  patch(TodayBriefing, url`/api/v1/ai/today/items/${itemId}`, { status });
