/*
 * Draws eight totals about the attachments and their index from a single status object. Each is
 * put together as a name, a count and a smaller detail, and one mapping at the end formats them
 * all. Counts are passed on as plain numbers so that they are written for the reader's locale
 * there; the number of failures is the exception, as it may come as a marked element.
 */
import "./IndexFigures.css";
import type { DocumentRagStatus } from "../../../contracts/console/document-index";
import { useTranslate } from "../../../language/useTranslate";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleFigures } from "../../frame/ConsoleFigures";
import { formatByteSize } from "../../frame/console-texts";
import { getIndexedShare } from "./index-texts";

/** The attachments, counted by how far they have come. */
export function IndexFigures({ status }: { status: DocumentRagStatus }) {
  const t = useTranslate();
  const { jobs } = status;
  // Attachments without a job are in none of the `jobs` counts, so they are added here. With 3
  // pending, 2 processing and 5 untracked the figure reads 10, and the detail below says that 2 of
  // them are in progress.
  const waiting = jobs.pending + jobs.processing + status.untrackedAttachmentCount;
  const processing = jobs.processing.toLocaleString();
  // Zero stays a plain number without the warning style. Any other count is formatted here
  // already, because it is wrapped in an element that the mapping below passes through untouched.
  const failed = jobs.failed === 0 ? 0 : <span className="index-failed">{jobs.failed.toLocaleString()}</span>;
  // Fixed triples by way of `as const`, so that the second part keeps its type of number or
  // element and can be told apart below.
  const figures = [
    [t("전체 첨부 파일"), status.attachmentCount, formatByteSize(status.attachmentBytes)],
    [t("색인 완료"), jobs.ready, `${getIndexedShare(status).toLocaleString()}%`],
    [t("처리 대기"), waiting, t(`처리 중 ${processing}개`, `${processing} in progress`)],
    [t("실패"), failed, t("자동 재시도 후 남은 파일")],
    [t("색인 제외"), jobs.unsupported, t("지원하지 않거나 내용이 없는 파일")],
    [t("검색 청크"), status.chunkCount, formatByteSize(status.chunkBytes)],
    [t("추출 문자"), status.extractedCharacters, t("검색 가능한 텍스트")],
    [t("벡터 청크"), status.embeddedChunkCount, t("의미 검색 임베딩 포함")],
  ] as const;
  return (
    <ConsoleCard>
      <ConsoleFigures
        figures={figures.map(([name, count, detail]) => [
          name,
          <>
            {typeof count === "number" ? count.toLocaleString() : count}
            <small>{detail}</small>
          </>,
        ])}
      />
    </ConsoleCard>
  );
}
