import type { SlashCommandResponse } from "../../contracts/slash-commands";

export type PendingMessageStatus = "queued" | "uploading" | "sending" | "cancelled" | "failed";

/** A message on its way, from the moment it was sent until the server's copy has arrived. */
export interface PendingMessage {
  /** The client message id, which makes a repeated request harmless. */
  id: string;
  conversationId: string;
  text: string;
  files: { name: string; size: number }[];
  completedUploads: number;
  createdAt: number;
  status: PendingMessageStatus;
  replyToMessageId?: string | undefined;
}

export interface SendingState {
  pending: PendingMessage[];
  /** Answers to commands that only this person sees, by conversation. */
  responses: Readonly<Record<string, SlashCommandResponse[]>>;
}

const maxResponses = 50;

/** One copy of each answer to a command, the later one winning, in order of their time; the newest are kept. */
export function mergeResponses(
  older: readonly SlashCommandResponse[],
  newer: readonly SlashCommandResponse[],
): SlashCommandResponse[] {
  const responses = [...older, ...newer].map(
    (response) => [`${response.invocationId} ${response.createdAt}`, response] as const,
  );
  return [...new Map(responses).values()]
    .sort((a, b) => (a.createdAt < b.createdAt ? -1 : Number(a.createdAt > b.createdAt)))
    .slice(-maxResponses);
}
