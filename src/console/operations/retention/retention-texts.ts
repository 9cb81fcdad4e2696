/*
 * Turns retention jobs and their settings into text and back: state names, sizes and the time of
 * day.
 */
import type { RetentionJob } from "../../../contracts/console/retention";
import type { KnownText } from "../../../language/texts";

export const jobStates: Record<RetentionJob["status"], KnownText> = {
  queued: "대기 중",
  running: "실행 중",
  completed: "완료",
  partial_failed: "일부 실패",
  failed: "실패",
  cancelled: "취소됨",
};

/**
 * A job counts as active before and during its run; the four other states are final here.
 */
export function isActive({ status }: RetentionJob): boolean {
  return status === "queued" || status === "running";
}

export function formatRetentionBytes(bytes: number): string {
  // Units step by 1024, with one decimal from KB on: 1536 gives `1.5 KB`.
  if (bytes < 1024) return `${bytes} B`;
  if (bytes < 1024 ** 2) return `${(bytes / 1024).toFixed(1)} KB`;
  if (bytes < 1024 ** 3) return `${(bytes / 1024 ** 2).toFixed(1)} MB`;
  return `${(bytes / 1024 ** 3).toFixed(1)} GB`;
}

/** The time of day that a field holds; an emptied one stands for half past two. */
export function parseTimeOfDay(text: string): { scheduleHour: number; scheduleMinute: number } {
  const [hour, minute] = text.split(":");
  // The defaults replace only missing parts. `"00"` is a non-empty string, so midnight stays 0 and
  // 0.
  return { scheduleHour: Number(hour || 2), scheduleMinute: Number(minute || 30) };
}
