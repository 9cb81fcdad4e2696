import { parseRoute } from "./routes";

/** A message that an address points at. */
export interface MessageLinkTarget {
  channelId: string;
  messageId: string;
  sequence: number;
  rootMessageId?: string;
}

const linkIdPattern = /^[A-Za-z0-9_-]{1,160}$/;

/** The conversation path that opens at one message, in its thread when it is a reply. */
export function buildMessageLink(
  conversationPath: string,
  messageId: string,
  sequence: number,
  rootMessageId?: string | null,
): string {
  const query = new URLSearchParams({ message: messageId, sequence: String(sequence) });
  if (rootMessageId) query.set("root", rootMessageId);
  return `${conversationPath}?${query}`;
}

/** The conversation path with one thread open beside it. */
export function buildThreadLink(conversationPath: string, rootMessageId: string): string {
  return `${conversationPath}?${new URLSearchParams({ thread: rootMessageId })}`;
}

/** The thread that an address opens; other pages use the same parameter for their own ends. */
export function readThreadIdFromUrl(path: string, query: string): string | undefined {
  const { kind } = parseRoute(path);
  if (kind !== "channel" && kind !== "direct-message") return undefined;
  const id = new URLSearchParams(query).get("thread");
  return id !== null && linkIdPattern.test(id) ? id : undefined;
}

/** The message that the page's address points at in the open conversation. */
export function readMessageLinkFromUrl(
  conversationId: string | null | undefined,
  query = location.search,
): MessageLinkTarget | undefined {
  if (!conversationId) return undefined;
  const parameters = new URLSearchParams(query);
  const messageId = parameters.get("message") ?? "";
  const rootMessageId = parameters.get("root") ?? "";
  const sequence = Number(parameters.get("sequence"));
  if (!linkIdPattern.test(messageId)) return undefined;
  if (rootMessageId !== "" && !linkIdPattern.test(rootMessageId)) return undefined;
  if (!Number.isSafeInteger(sequence) || sequence < 1) return undefined;
  const target = { channelId: conversationId, messageId, sequence };
  return rootMessageId === "" ? target : { ...target, rootMessageId };
}
