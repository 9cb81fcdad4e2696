import { collectMentionNames, detectChannelMentionScope } from "../../../contracts/mention-names";
import type { MentionConsent } from "../../../core/sending/send-message";
import type { ComposerState } from "../composer-state";

/** What keeps a text from going out: questions for the person, or why there is no answer. */
export type Objection = Partial<Pick<ComposerState, "findings" | "mentionError" | "commandError">>;

/** Finds out what has to be settled of a text; gives nothing where there is nothing left to send. */
export type Check = () => Promise<MentionConsent | Objection | undefined>;

export const noConsent: MentionConsent = { allowNonMemberMentions: false, confirmChannelMention: false };

export const isConsent = (answer: MentionConsent | Objection): answer is MentionConsent =>
  "allowNonMemberMentions" in answer;

/** Whether a text may call anybody. */
export function hasMentions(text: string): boolean {
  return collectMentionNames(text).length > 0 || detectChannelMentionScope(text) !== null;
}
