import type { AssistantScope } from "../../contracts/ai/assistant";
import type { RecapSource } from "../../contracts/ai/recaps";
import type { Core } from "../../core/core";
import { openAiSource } from "../sources/open-source";

/** Opens what a report or a work item rests on: something of the person's own accounts, or a message. */
export function openReportSource(core: Core, source: RecapSource, scope: AssistantScope): void {
  const { personal, channelId, messageId, messageSequence: sequence } = source;
  const message = { kind: "message", channelId, messageId, sequence, rootMessageId: null } as const;
  openAiSource(core, personal ?? message, scope);
}
