/*
 * Turns two raw values of the index status into something to read: an age in seconds into a
 * phrase, and the number of indexed attachments into a percentage.
 */
import type { DocumentRagStatus } from "../../../contracts/console/document-index";
import { countOf } from "../../../language/count-of";
import type { Translate } from "../../../language/translate";

/**
 * Uses the largest unit that fits and rounds down, so 3,599 seconds read as 59 minutes and 3,600
 * as one hour. Hours are the largest unit: 90,000 seconds become 25 hours.
 */
export function formatAgeSeconds(t: Translate, seconds: number | null): string {
  // Null means that no age is known. It is kept apart from 0, which reads as zero seconds ago.
  if (seconds === null) return t("확인되지 않음");
  if (seconds < 60) return t(`${seconds}초 전`, `${countOf(seconds, "second")} ago`);
  const minutes = Math.floor(seconds / 60);
  if (minutes < 60) return t(`${minutes}분 전`, `${countOf(minutes, "minute")} ago`);
  const hours = Math.floor(minutes / 60);
  return t(`${hours}시간 전`, `${countOf(hours, "hour")} ago`);
}

/** How many of all attachments can be searched, in percent with one decimal. */
export function getIndexedShare({ attachmentCount, jobs }: DocumentRagStatus): number {
  // Multiplying by 1000 before rounding and dividing by 10 after keeps one decimal: 1 of 3 gives
  // 333 and then 33.3. Rounding can reach the top early, as 2,999 of 3,000 gives 100. Without
  // attachments there is nothing left to index, so the answer is 100 and the division by zero is
  // avoided.
  return attachmentCount === 0 ? 100 : Math.round((jobs.ready / attachmentCount) * 1000) / 10;
}
