import type { ChannelMention, MentionCandidate, UserMentionCandidate } from "../../contracts/mentions";
import type { Message } from "../../contracts/messages";
import type { SlashCommandInfo } from "../../contracts/slash-commands";
import type { Content } from "./content";
import type { EarlyEnters } from "./suggestions/early-enter";

/** What the server found in the mentions of a text, for the person to decide. */
export interface MentionFindings {
  nonMembers: readonly UserMentionCandidate[];
  channelMention: ChannelMention | null;
  /** The person has chosen to send without telling the non-members. */
  isNotifyFree: boolean;
}

/**
 * What may be meant by the name or the command being typed; one option is active. None is while these are still what an
 * earlier text has found.
 */
export type Suggestions = { active: number | undefined } & (
  | { kind: "mentions"; options: readonly MentionCandidate[] }
  | { kind: "commands"; options: readonly SlashCommandInfo[] }
);

export interface ComposerState {
  content: Content;
  caret: number;
  /** What the person has decided about mentions is being carried out. */
  busy: boolean;
  editing: Message | undefined;
  /** The unsent content, put aside while a message is edited. */
  stash: Content | undefined;
  suggestions: Suggestions | undefined;
  /** What may be meant by what is being typed is on its way. */
  isSuggesting: boolean;
  earlyEnters: EarlyEnters | undefined;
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
