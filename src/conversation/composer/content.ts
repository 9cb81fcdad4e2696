import type { ChannelMention, MentionCandidate, UserMentionCandidate } from "../../contracts/mentions";
import type { Message, MessagePriority } from "../../contracts/messages";
import type { SlashCommandInfo } from "../../contracts/slash-commands";
import { createUuidV4 } from "../../lib/uuid";

export const maxTextLength = 16_000;

export interface PickedFile {
  id: string;
  file: File;
}

export function pickFile(file: File): PickedFile {
  return { id: createUuidV4(), file };
}

/**
 * What stands in the composer. Every change makes a new one under a new id, so that the server knows the same
 * message when it comes twice, and whoever waited for an answer knows whether the person has gone on writing.
 */
export interface Content {
  id: string;
  text: string;
  files: readonly PickedFile[];
  priority: MessagePriority;
}

/** What the server found in the mentions of a text, for the person to decide. */
export interface MentionFindings {
  nonMembers: readonly UserMentionCandidate[];
  channelMention: ChannelMention | null;
  /** The person has chosen to send without telling the non-members. */
  isNotifyFree: boolean;
}

/** What may be meant by the name or the command being typed; one option is active. */
export type Suggestions = { active: number } & (
  | { kind: "mentions"; options: readonly MentionCandidate[] }
  | { kind: "commands"; options: readonly SlashCommandInfo[] }
);

export interface ComposerState {
  content: Content;
  caret: number;
  /** A submission is running. */
  busy: boolean;
  editing: Message | undefined;
  /** The unsent content, put aside while a message is edited. */
  stash: Content | undefined;
  suggestions: Suggestions | undefined;
  findings: MentionFindings | undefined;
  mentionError: string | undefined;
  /** Why a text or a file was not taken in. */
  error: string | undefined;
  /** Why the command that stands here did not run. */
  commandError: string | undefined;
  editError: string | undefined;
}

/** What is still to be sent, wherever it is while a message is edited. */
export function getUnsent({ stash, content }: ComposerState): Content {
  return stash ?? content;
}

export function createContent(content: Partial<Omit<Content, "id">> = {}): Content {
  return { text: "", files: [], priority: "standard", ...content, id: createUuidV4() };
}

/** Puts what was written later under what was there before. */
export function joinTexts(...texts: readonly string[]): string {
  return texts.filter((text) => text.trim() !== "").join("\n\n");
}
