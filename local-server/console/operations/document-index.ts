/*
 * Reports how far a company's documents have been indexed for search, and lets failed ones be
 * queued again. The state holds a start time, the remaining failures and the moments at which
 * documents were requeued; the totals are computed from these and the fixed table on each read. A
 * retry moves entries from the failures to the requeued moments, and the next reads show them
 * first as pending and later as ready.
 */
import { randomUUID } from "node:crypto";
import {
  DocumentRagStatus,
  RequeueRequest,
  RequeueResult,
} from "../../../src/contracts/console/document-index";
import { aiSettingsOf } from "../../ai/settings";
import type { Company } from "../../core/company";
import { ownState } from "../../core/own-state";
import { adminRoute, type Route } from "../../core/route";

/**
 * The numbers in a row are the attachments, those ready and those unsupported. The totals below
 * add up columns 2 to 4 by position, so the order matters.
 */
const types = [
  ["pdf", "application/pdf", 1840, 1792, 31],
  ["xlsx", "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet", 1212, 1201, 8],
  ["png", "image/png", 980, 0, 980],
  ["docx", "application/vnd.openxmlformats-officedocument.wordprocessingml.document", 845, 840, 2],
  ["pptx", "application/vnd.openxmlformats-officedocument.presentationml.presentation", 402, 396, 0],
  ["hwp", "application/x-hwp", 318, 299, 6],
  ["기타", "application/octet-stream", 127, 0, 127],
] as const;

const failedNames = [
  ["2026년 상반기 협력사 계약서 모음_최종본(서명 포함).pdf", "application/pdf", "법무", "PDF_ENCRYPTED"],
  ["3분기 매출 분석 원본.xlsx", "application/vnd.ms-excel", "영업-수도권", "EXTRACTION_TIMEOUT"],
  ["해온 브랜드 가이드 v12.pdf", "application/pdf", "디자인", "PDF_ENCRYPTED"],
  ["설비 점검표 2024.hwp", "application/x-hwp", "생산-2공장", "FILE_DAMAGED"],
] as const;

/**
 * The failures are dated an hour and a half apart, the first being the most recent.
 */
const indexOf = ownState((_: Company) => ({
  startedMs: Date.now(),
  failures: failedNames.map(([fileName, contentType, channelName, errorCode], index) => ({
    attachmentId: randomUUID(),
    fileName,
    contentType,
    channelName,
    errorCode,
    attempts: 5,
    updatedAt: new Date(Date.now() - (index + 1) * 5_400_000).toISOString(),
  })),
  /** When failed documents were queued again; each is read within the minute. */
  requeued: [] as number[],
}));

function read(company: Company): DocumentRagStatus {
  const { startedMs, failures, requeued } = indexOf(company);
  const { documentRagEnabled: enabled } = aiSettingsOf(company);
  const now = Date.now();
  // A requeued document counts as pending for 40 seconds and as ready after that. Its moment stays
  // in the list, because the ready total relies on it from then on.
  const recovered = requeued.filter((queuedMs) => now - queuedMs > 40_000).length;
  // A document arrives every half minute and is ready after the next.
  const arrived = Math.floor((now - startedMs) / 30_000);
  // At the start the columns give 4528 ready and 1154 unsupported.
  const sum = (column: 2 | 3 | 4) => types.reduce((total, type) => total + type[column], 0);
  const unsupported = sum(4);
  const ready = sum(3) + recovered + arrived;
  // Requeued documents leave the failures and enter here, then move to ready once recovered. With
  // all four requeued, pending goes from 17 to 21 and failures from 4 to 0; after 40 seconds
  // pending is 17 again and ready has gained 4.
  const pending = 17 + requeued.length - recovered;
  // The 3 are being processed and the 9 are untracked. At the start this makes 4528 + 1154 + 17 +
  // 3 + 4 + 9 = 5715, and a retry leaves the sum unchanged.
  const attachmentCount = ready + unsupported + pending + 3 + failures.length + 9;
  // Taken from the remaining failures, so a reason disappears with its last document. At first
  // PDF_ENCRYPTED counts 2 and the other two codes 1 each.
  const codes = new Set(failures.map(({ errorCode }) => errorCode));
  return {
    enabled,
    health: !enabled ? "disabled" : failures.length > 0 ? "degraded" : "healthy",
    checkedAt: company.now(),
    attachmentCount,
    attachmentBytes: attachmentCount * 1_482_113,
    trackedAttachmentCount: attachmentCount - 9,
    untrackedAttachmentCount: 9,
    jobs: { pending, processing: 3, ready, unsupported, failed: failures.length },
    extractedCharacters: ready * 18_204,
    chunkCount: ready * 14,
    chunkBytes: ready * 41_300,
    embeddedChunkCount: ready * 14 - 120,
    workerHeartbeatAgeSeconds: Math.floor(now / 1000) % 20,
    oldestPendingAgeSeconds: 95,
    lastCompletedAt: new Date(startedMs + arrived * 30_000).toISOString(),
    indexDeliveries: { pending: 6, leased: 2, failed: 1, dead: 0 },
    oldestIndexDeliveryAgeSeconds: 12,
    types: types.map(([extension, contentType, count, done, excluded]) => ({
      extension,
      contentType,
      attachmentCount: count,
      bytes: count * 1_482_113,
      ready: done,
      unsupported: excluded,
      failed: failures.filter(({ fileName }) => fileName.endsWith(`.${extension}`)).length,
    })),
    failureReasons: [...codes].map((code) => ({
      code,
      count: failures.filter(({ errorCode }) => errorCode === code).length,
    })),
    failures,
  };
}

export const documentIndexRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/document-rag", (call) => call.answer(DocumentRagStatus, read(call.company))),
  adminRoute("POST", "/admin/document-rag/retry-failures", async (call) => {
    const { limit } = await call.body(RequeueRequest);
    const index = indexOf(call.company);
    // Takes from the front of the list and may yield fewer than the limit, so the answer counts
    // what was really removed.
    const queued = index.failures.splice(0, limit);
    index.requeued.push(...queued.map(() => Date.now()));
    return call.answer(RequeueResult, { requeued: queued.length });
  }),
];
