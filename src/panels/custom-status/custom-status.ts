import * as z from "zod/mini";
import { serverNow } from "../../api/server-clock";
import type { Profile } from "../../contracts/account";
import type { KnownText } from "../../language/texts";
import type { Translate } from "../../language/translate";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../lib/storage";
import type { IconName } from "../../ui/Icon";

const LastingExpiry = z.enum(["never", "30m", "1h", "4h", "today", "week"]);
type LastingExpiry = z.infer<typeof LastingExpiry>;

/** When a status ends; `existing` keeps the time that is set already. */
export type StatusExpiry = "existing" | LastingExpiry;

const RecentStatus = z.object({ text: z.string(), expiry: LastingExpiry });
export type RecentStatus = z.infer<typeof RecentStatus>;

export const statusPresets: readonly { text: KnownText; expiry: LastingExpiry; icon: IconName }[] = [
  { text: "회의 중", expiry: "1h", icon: "status" },
  { text: "점심 식사 중", expiry: "30m", icon: "headset" },
  { text: "병가", expiry: "today", icon: "shield" },
  { text: "재택 근무 중", expiry: "today", icon: "monitor" },
  { text: "집중 업무 중", expiry: "4h", icon: "moon" },
];

/** A status as the reader understands it: what the client has suggested is kept in Korean, whoever took it. */
export function readStatus(text: string, t: Translate): string {
  const preset = statusPresets.find((one) => one.text === text);
  return preset === undefined ? text : t(preset.text);
}

/** When the present status ends; null for never, and once that time is over. */
export function getStatusEnd({ statusExpiresAt }: Pick<Profile, "statusExpiresAt">): string | null {
  return statusExpiresAt !== null && Date.parse(statusExpiresAt) > serverNow() ? statusExpiresAt : null;
}

const durations: Record<LastingExpiry, KnownText> = {
  never: "해제하지 않음",
  "30m": "30분",
  "1h": "1시간",
  "4h": "4시간",
  today: "오늘",
  week: "1주일",
};

/** How long a status lasts, in Korean. */
export function formatStatusExpiry(expiry: StatusExpiry): KnownText {
  return durations[expiry === "existing" ? "never" : expiry];
}

/** The ends that a status may get; one that is set already may stay. */
export function listStatusExpiries(
  currentExpiry: string | null,
  t: Translate,
): { value: StatusExpiry; label: string }[] {
  return [
    ...(currentExpiry === null ? [] : [{ value: "existing" as const, label: t("현재 설정된 시간까지") }]),
    { value: "never", label: t("해제하지 않음") },
    { value: "30m", label: t("30분 후") },
    { value: "1h", label: t("1시간 후") },
    { value: "4h", label: t("4시간 후") },
    { value: "today", label: t("오늘 자정") },
    { value: "week", label: t("1주일 후") },
  ];
}

const minutes = { "30m": 30, "1h": 60, "4h": 240, week: 10_080 };

/** The time at which a status ends that is set now; null for never. */
export function computeStatusExpiry(expiry: StatusExpiry, currentExpiry: string | null): string | null {
  if (expiry === "existing") return currentExpiry;
  if (expiry === "never") return null;
  const end = new Date(serverNow());
  if (expiry === "today") end.setHours(24, 0, 0, 0);
  else end.setTime(end.getTime() + minutes[expiry] * 60_000);
  return end.toISOString();
}

const recentStatusLimit = 3;

function buildRecentStatusesKey(userId: string): string {
  return `sarnic:recent-statuses:${userId}`;
}

export function loadRecentStatuses(userId: string): RecentStatus[] {
  const stored = parseJson(readStorageItem("persistent", buildRecentStatusesKey(userId)));
  if (!Array.isArray(stored)) return [];
  return stored.flatMap((entry) => RecentStatus.safeParse(entry).data ?? []).slice(0, recentStatusLimit);
}

export function saveRecentStatuses(userId: string, statuses: RecentStatus[]): void {
  writeStorageItem("persistent", buildRecentStatusesKey(userId), JSON.stringify(statuses));
}

/** The recent statuses with a new one in front; each text stands there once. */
export function addRecentStatus(
  statuses: RecentStatus[],
  text: string,
  expiry: StatusExpiry,
): RecentStatus[] {
  const added: RecentStatus = { text, expiry: expiry === "existing" ? "never" : expiry };
  return [added, ...statuses.filter((status) => status.text !== text)].slice(0, recentStatusLimit);
}
