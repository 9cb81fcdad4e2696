import { openMeetingRecords } from "../../calls/meetings/open-records";
import type { AssistantScope, AssistantSource } from "../../contracts/ai/assistant";
import type { SummarySource } from "../../contracts/ai/summaries";
import type { Core } from "../../core/core";
import { getOpenConversation } from "../../core/navigation/view";
import { isBetweenPeople } from "../../core/team/between-people";
import { openAnywhere } from "../../core/team/links";
import { parseHttpUrl } from "../../lib/http-url";
import { buildMessageLink } from "../../lib/message-links";
import { buildConversationPath } from "../../lib/routes";

/** Opens what an answer rests on; `scope` is that of its question. A source without a kind is a message. */
export function openAiSource(
  core: Core,
  source: AssistantSource | SummarySource,
  scope?: AssistantScope,
): void {
  if ("webUrl" in source) openOutside(source.webUrl);
  else if ("recordKind" in source) {
    openMeetingRecords(core, {
      title: source.title,
      conversationId: source.channelId,
      messageId: source.messageId,
      kind: source.recordKind,
      initialSessionId: source.sessionId,
    });
  } else openMessage(core, source, scope);
}

/** Addresses come from other people's calendars and documents: only those of web pages open. */
function openOutside(address: string | null): void {
  const url = address === null ? undefined : parseHttpUrl(address);
  if (url !== undefined) window.open(url, "_blank", "noopener,noreferrer");
}

function openMessage(
  core: Core,
  source: SummarySource & { channelId?: string | undefined },
  scope: AssistantScope | undefined,
): void {
  const open = getOpenConversation(core.state.view);
  if (open === undefined) return;
  const id = source.channelId ?? open.id;
  // A direct message may have been closed, and is then in none of the lists.
  const isDirect =
    scope === "direct_all" ||
    isBetweenPeople(core.state.team.bootstrap, id) ||
    (open.kind === "direct" && open.id === id);
  const path = buildConversationPath(isDirect ? "direct" : "channel", id);
  core.scroll.stopFollowing();
  openAnywhere(core, buildMessageLink(path, source.messageId, source.sequence, source.rootMessageId));
}
