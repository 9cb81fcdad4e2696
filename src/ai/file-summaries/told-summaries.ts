import type { AttachmentAiSummary } from "../../contracts/attachments";
import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";

type Summary = AttachmentAiSummary | null | undefined;

/** The summaries that have changed since the page was opened, by file: lists and previews hold a file as it was then. */
export const toldSummaries = new FeatureState<Readonly<Record<string, Summary>>>(() => ({}));

export function noteSummaries(core: Core, { attachments }: Pick<Message, "attachments">): void {
  const changed = attachments.filter(({ aiSummary }) => aiSummary);
  toldSummaries.patch(core, Object.fromEntries(changed.map(({ id, aiSummary }) => [id, aiSummary])));
}

export const getChangeTime = (summary: AttachmentAiSummary) =>
  summary.status === "ready" ? summary.generatedAt : summary.updatedAt;

/** The newer of two copies. */
export function findNewestSummary(held: Summary, told: Summary): Summary {
  if (!held || !told) return held ?? told;
  return Date.parse(getChangeTime(told)) > Date.parse(getChangeTime(held)) ? told : held;
}
