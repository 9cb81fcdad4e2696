import type { Message, SystemEventKind } from "../../contracts/messages";
import type { TimelineState } from "../../core/messages/timeline";

/** What a message tells that a list beside the conversation shows, too; empty where that is nothing. */
type Describe = (message: Message) => string;

/** Files and links. */
export const describeShared: Describe = ({ id, text, attachments }) => {
  const files = attachments.map((file) =>
    [file.id, file.securityScanStatus, file.aiSummary?.status].join(" "),
  );
  return files.length > 0 || /https?:\/\//i.test(text) ? [id, ...files].join() : "";
};

const comingAndGoing: ReadonlySet<SystemEventKind | undefined> = new Set([
  "join",
  "invite",
  "leave",
  "remove",
]);

/** Who is in the channel. */
export const describeMembership: Describe = ({ id, systemEvent }) =>
  comingAndGoing.has(systemEvent) ? id : "";

/**
 * Whether the messages of a conversation tell something else than before. Earlier ones that somebody goes up to are no news,
 * and neither is a conversation that has just been opened.
 */
export function isNews(describe: Describe, before: TimelineState, now: TimelineState): boolean {
  if (before.messages === now.messages || before.loadingFirstPage || now.loadingFirstPage) return false;
  const first = Math.max(...[before, now].map(({ messages }) => messages[0]?.sequence ?? 0));
  const [known, told] = [before, now].map(({ messages }) =>
    messages
      .filter(({ sequence }) => sequence >= first)
      .map(describe)
      .join(""),
  );
  return known !== told;
}
