/*
 * Makes mock summaries of text attachments by quoting their own lines, for files that come with a
 * new message and on a person's retry. summarizeNewFiles waits for a file's scan and then calls
 * summarizeFile, which the retry route calls directly. From there a background task moves the
 * file's aiSummary through two preparing stages to what conclude returns. That one field is the
 * state shared by every run and by the cancel route, so a run goes on only while the field still
 * holds the object that it put there.
 */
import { type AttachmentAiSummary, AttachmentAiSummaryResult } from "../../src/contracts/attachments";
import { fileOf, filesIn, linesOf, type StoredFile, updateFile } from "../conversation/attachments";
import { conversationsIn } from "../conversation/conversation";
import type { Company, Session } from "../core/company";
import { type Route, route } from "../core/route";
import type { AnsweredRequest } from "../core/subsystem";
import { isAssistantOn, needAiFeature } from "./settings";

/** As many as a summary may name. */
const maxSourceLocations = 2048;

/** What a finished summary says: the lines of the file themselves, or how it failed where its name asks for that. */
function conclude(company: Company, { attachment }: StoredFile): AttachmentAiSummary {
  if (attachment.fileName.includes("summary-failed")) {
    const message = "AI 제공자가 응답하지 않아 요약을 만들지 못했습니다.";
    return {
      status: "failed",
      retryable: true,
      reason: "provider_unavailable",
      message,
      updatedAt: company.now(),
    };
  }
  // The place is taken before short lines are filtered out, so it stays the line's number in the
  // file. If the third line is "## Budget", it becomes "Budget" at "3행", even when the two lines
  // above it are dropped.
  const lines = linesOf(company, attachment)
    .map((line, index) => ({ text: line.replace(/^[#>*\s-]+/, "").trim(), place: `${index + 1}행` }))
    .filter(({ text }) => text.length > 4)
    .slice(0, maxSourceLocations);
  const [first, ...rest] = lines;
  // Seven kept lines give an overview that quotes the first and mentions 6 more, insights from the
  // next four, and a sourceLocationCount of 7.
  return {
    status: "ready",
    overview: first ? `${first.text.slice(0, 300)} 외 ${rest.length}개 내용을 담고 있습니다.` : "요약 없음",
    insights: rest.slice(0, 4).map(({ text, place }) => ({
      kind: /까지|해야|부탁|추가/.test(text) ? "action_item" : "highlight",
      text: text.slice(0, 500),
      sourceLocations: [place],
    })),
    sourceLocationCount: lines.length,
    generatedAt: company.now(),
  };
}

/** Starts a new summary of a file, which is ready after a while unless it is cancelled. */
function summarizeFile(company: Company, file: StoredFile): AttachmentAiSummary {
  // Each call builds a new object, stores it and returns it, so that the caller can later tell its
  // own stage from one set by another run.
  const prepare = (stage: "extracting" | "summarizing", progressPercent: number, seconds: number) => {
    const aiSummary: AttachmentAiSummary = {
      status: "preparing",
      stage,
      progressPercent,
      estimatedSecondsRemaining: seconds,
      updatedAt: company.now(),
    };
    updateFile(company, file, { aiSummary });
    return aiSummary;
  };
  const begun = prepare("extracting", 10, 10);
  company.inBackground(async () => {
    await company.pause(4000);
    // Compares identity, not content: a cancel or retry during the pause has put another object
    // here, and this run must end without overwriting it.
    if (file.attachment.aiSummary !== begun) return;
    const continued = prepare("summarizing", 60, 6);
    await company.pause(6000);
    if (file.attachment.aiSummary !== continued) return;
    // The company's switch is read again at the end, since it may have been turned off during the
    // ten seconds of pauses.
    const aiSummary: AttachmentAiSummary = isAssistantOn(company)
      ? conclude(company, file)
      : { status: "cancelled", updatedAt: company.now() };
    updateFile(company, file, { aiSummary });
  });
  return begun;
}

/** Summarises the texts that have come with a new message, as soon as they are known to be safe. */
export function summarizeNewFiles(
  company: Company,
  _: Session | undefined,
  { method, path, parameters, status }: AnsweredRequest,
): void {
  // The path is compared as a route pattern, with the parameter's name still in it; the actual id
  // comes from parameters.
  if (method !== "POST" || status !== 200 || !path.endsWith("/:conversationId/messages")) return;
  const conversation = conversationsIn(company).get(parameters.conversationId ?? "");
  for (const { id } of conversation?.messages.at(-1)?.attachments ?? []) {
    const file = filesIn(company).get(id);
    if (!file || file.attachment.aiSummary || linesOf(company, file.attachment).length === 0) continue;
    company.inBackground(async () => {
      const { attachment } = file;
      while (/pending|processing/.test(attachment.securityScanStatus)) await company.pause(500);
      const isSafe = /clean|not_required/.test(attachment.securityScanStatus);
      // A retry may have begun a summary during the wait for the scan, so aiSummary is looked at a
      // second time.
      if (isSafe && !attachment.aiSummary && isAssistantOn(company)) summarizeFile(company, file);
    });
  }
}

export const fileSummaryRoutes: readonly Route[] = [
  route("POST", "/attachments/:attachmentId/ai-summary/retry", (call) => {
    needAiFeature(call, "file.analyze");
    return call.answer(AttachmentAiSummaryResult, { summary: summarizeFile(call.company, fileOf(call)) });
  }),
  route("POST", "/attachments/:attachmentId/ai-summary/cancel", (call) => {
    const cancelled: AttachmentAiSummary = { status: "cancelled", updatedAt: call.company.now() };
    updateFile(call.company, fileOf(call), { aiSummary: cancelled });
    return call.answer(AttachmentAiSummaryResult, { summary: cancelled });
  }),
];
