import { expect, it } from "vitest";
import type { AttachmentAiSummary } from "../contracts/attachments";
import { getAttachmentAiSummaryText, shouldShowAttachmentAiSummary } from "./attachment-summaries";

const updatedAt = "2026-03-01T00:00:00Z";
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
