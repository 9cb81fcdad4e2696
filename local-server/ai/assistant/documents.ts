/*
 * Picks the attachments that may support an answer and quotes a line from each. The question's
 * terms come from findTerms, as in the written answer, so both look for the same words.
 */
import type { AssistantQuestionRequest } from "../../../src/contracts/ai/assistant";
import { linesOf } from "../../conversation/attachments";
import type { Company, Person } from "../../core/company";
import { contains, distinctBy } from "../../core/lists";
import { nameLine } from "../../search/search";
import { asksForDocuments, type FoundDocument, findTerms } from "./answer";
import type { Reading } from "./scope";

type Evidence = Pick<AssistantQuestionRequest, "question" | "documentMode" | "attachmentIds">;

/** The attached files on which an answer may rest, each with the line that fits the question best. */
export function findDocuments(
  company: Company,
  reader: Person,
  readings: readonly Reading[],
  { question, documentMode, attachmentIds }: Evidence,
): FoundDocument[] {
  if (documentMode === "messages") return [];
  const terms = findTerms(question);
  const found = readings.flatMap(({ conversation, message }) =>
    message.attachments.flatMap((attachment): FoundDocument[] => {
      const { id: attachmentId, fileName, contentType, securityScanStatus } = attachment;
      const isSafe = securityScanStatus === "clean" || securityScanStatus === "not_required";
      const isChosen = attachmentIds.includes(attachmentId);
      // In selected mode only the chosen files count, of whatever type; otherwise pictures, video
      // and audio are left out, even chosen ones.
      if (!isSafe || (documentMode === "selected" ? !isChosen : /^(image|video|audio)/.test(contentType)))
        return [];
      const lines = linesOf(company, attachment);
      const fits = (text: string) => terms.some((term) => contains(text, term));
      const isFitting = isChosen || asksForDocuments.test(question) || [fileName, ...lines].some(fits);
      if (!isFitting) return [];
      // Without a fitting line findIndex gives -1, which becomes 0, the start of the file.
      const line = Math.max(0, lines.findIndex(fits));
      // Short lines are skipped: if 예산 alone fits, the excerpt is the next line with more than
      // four characters, or the file name if there is none.
      const excerpt = lines.slice(line).find((text) => text.trim().length > 4) ?? fileName;
      const source = {
        kind: "document",
        attachmentId,
        channelId: conversation.id,
        messageId: message.id,
        sequence: message.sequence,
        rootMessageId: message.rootMessageId ?? null,
        fileName,
        contentType,
        locationLabel: lines.length > 0 ? nameLine(reader, line) : "",
      } as const;
      return [{ source, title: fileName, excerpt }];
    }),
  );
  // Files that share a name count as one document, even from different messages.
  return distinctBy(found, ({ title }) => title);
}
