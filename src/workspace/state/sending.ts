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
