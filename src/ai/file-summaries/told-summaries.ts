import type { AttachmentAiSummary } from "../../contracts/attachments";
import type { Message } from "../../contracts/messages";
import type { Core, WorkspaceState } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { watch } from "../../core/watch";

type Summary = AttachmentAiSummary | null | undefined;

/** The summaries that have changed since the page was opened, by file: lists and previews hold a file as it was then. */
export const toldSummaries = new FeatureState<Readonly<Record<string, Summary>>>(() => ({}));

export function noteSummaries(core: Core, messages: readonly Pick<Message, "attachments">[]): void {
  const changed = messages.flatMap(({ attachments }) => attachments).filter(({ aiSummary }) => aiSummary);
  toldSummaries.patch(core, Object.fromEntries(changed.map(({ id, aiSummary }) => [id, aiSummary])));
}

/** What has changed while the page had no connection comes with the open conversation. */
export function followSummaries(core: Core): () => void {
  const select = ({ timeline }: WorkspaceState) => timeline.messages;
  return watch(core, select, (messages) => noteSummaries(core, messages));
}

export const getChangeTime = (summary: AttachmentAiSummary) =>
  summary.status === "ready" ? summary.generatedAt : summary.updatedAt;

/** The newer of two copies. */
export function findNewestSummary(held: Summary, told: Summary): Summary {
  if (!held || !told) return held ?? told;
  return Date.parse(getChangeTime(told)) > Date.parse(getChangeTime(held)) ? told : held;
}
