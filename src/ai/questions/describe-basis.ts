/*
 * Builds the line below an answer that counts its documents, external items and messages and
 * mentions meeting records, leaving out the kinds of source that it lacks.
 */
import type { AssistantTurn } from "../../contracts/ai/assistant";
import { countOf } from "../../language/count-of";
import type { Translate } from "../../language/translate";
import { numberFormat } from "../../lib/format";

/** What an answer was made from, in one line. */
export function describeBasis({ sources, inputMessageCount }: AssistantTurn, t: Translate): string {
  // A set, because several sources can come from one file: attachments a, a and b count as 2
  // documents. Sources of other kinds give an empty array, which `flatMap` drops.
  const documents = new Set(
    sources.flatMap((source) => (source.kind === "document" ? source.attachmentId : [])),
  );
  const external = new Set(
    sources.flatMap((source) => (source.kind === "external_document" ? source.documentId : [])),
  );
  // Goes into the Korean text only; the English one gets the bare count through `countOf`.
  const messages = numberFormat("ko").format(inputMessageCount);
  // Parts that do not apply are false and are filtered out before joining. The messages are named
  // even when there are 0, so the line is not empty.
  return [
    documents.size > 0 && t(`${documents.size}개 문서`, countOf(documents.size, "document")),
    external.size > 0 && t(`${external.size}개 외부 자료`, countOf(external.size, "external item")),
    sources.some(({ kind }) => kind === "meeting") && t("회의 기록 분석"),
    t(`${messages}개 메시지 분석`, `${countOf(inputMessageCount, "message")} analyzed`),
  ]
    .filter(Boolean)
    .join(" · ");
}
