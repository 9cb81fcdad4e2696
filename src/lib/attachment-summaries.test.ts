/*
 * Checks when an attachment shows its AI summary and how the overview is shortened or replaced by
 * "요약 없음".
 */
import { expect, it } from "vitest";
import type { AttachmentAiSummary } from "../contracts/attachments";
import {
  getAttachmentAiSummaryText,
  normalizeAiSummaryOverview,
  shouldShowAttachmentAiSummary,
} from "./attachment-summaries";

const updatedAt = "2026-03-01T00:00:00Z";
/**
 * Has to equal the module's own message letter for letter. It hides a failed summary only when
 * that cannot be retried; the reason "unsupported_file" hides it either way.
 */
const unsupported = "이 파일 형식은 AI 요약을 지원하지 않습니다.";

it.each([
  [null, false],
  [{ status: "preparing", updatedAt }, true],
  [{ status: "failed", retryable: false, reason: "usage_limit", message: "-", updatedAt }, true],
  [{ status: "failed", retryable: true, reason: "unsupported_file", message: "-", updatedAt }, false],
  [{ status: "failed", retryable: false, message: unsupported, updatedAt }, false],
  [{ status: "failed", retryable: true, message: unsupported, updatedAt }, true],
] satisfies [AttachmentAiSummary | null, boolean][])("shows the summary %o: %s", (summary, shown) => {
  expect(shouldShowAttachmentAiSummary(summary)).toBe(shown);
});

it("says when a finished summary holds nothing", () => {
  const ready = {
    status: "ready",
    overview: "내용 없음.",
    sourceLocationCount: 0,
    generatedAt: updatedAt,
  } as const;
  expect(getAttachmentAiSummaryText({ ...ready, insights: [] })).toBe("요약 없음");
});

// The uploader's phrase goes only from the start and never across a full stop. Blank text reads
// "요약 없음" even with 3 insights, while "내용 없음." stays once there are any. In the last row "파일"
// comes after "내용이 없", so the phrase's parts are out of order and the text stays.
it.each([
  ["김하나님이 올린 파일에는 3월 일정이 있습니다.", 0, "3월 일정이 있습니다."],
  ["결과입니다. 김하나님이 올린 파일", 0, "결과입니다. 김하나님이 올린 파일"],
  ["  ", 3, "요약 없음"],
  ["내용 없음.", 0, "요약 없음"],
  ["내용 없음.", 2, "내용 없음."],
  ["별도의\n설명이나 정보는 확인되지 않습니다.", 0, "요약 없음"],
  ["김하나님이 올린 이미지는 짧은 문구만 포함합니다.", 0, "요약 없음"],
  ["이 파일에는 내용이 없습니다.", 0, "요약 없음"],
  ["요약할 만한 정보가 없습니다.", 0, "요약 없음"],
  ["내용이 없는 셀을 지운 파일입니다.", 0, "내용이 없는 셀을 지운 파일입니다."],
])("the overview %j with %i insights reads %j", (text, insightCount, overview) => {
  expect(normalizeAiSummaryOverview(text, insightCount)).toBe(overview);
});
