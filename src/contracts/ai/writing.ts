/*
 * Describes a request to write or rework a text and the result that comes back. The request names
 * an action and gives it something to work on: a draft, an instruction, a referenced message or a
 * mix of these. Three checks between the fields run once the defaults are in place, so an omitted
 * draft or instruction reaches them as an empty string.
 */
import * as z from "zod/mini";
import { checked, DateTime, IdString, integer, maxMessageLength, oneOf, text, trimmedText } from "../fields";

export const AiWritingAction = oneOf([
  "business",
  "polite",
  "concise",
  "detailed",
  "soften",
  "strong_request",
  "proofread",
  "summarize",
  "title",
  "add_emoji",
  "translate_english",
  "translate_japanese",
  "natural",
  "announcement",
  "incident_notice",
  "maintenance_notice",
  "work_request",
  "work_report",
  "meeting_notice",
  "meeting_result",
  "project_status",
  "schedule_change",
  "apology",
  "customer_response",
  "idea",
  "decision_request",
  "appreciation",
  "welcome",
  "action_items",
  "custom",
  "reply",
]);
export type AiWritingAction = z.infer<typeof AiWritingAction>;

export const maxInstructionLength = 1000;

/**
 * A draft of nothing but spaces counts as missing, though the trim in the check does not alter the
 * draft itself. With a blank draft and only a reference message, "reply" passes, but "custom"
 * still fails for want of an instruction. A timestamp alone breaks two rules: there is nothing to
 * work on, and it has no message to belong to.
 */
export const AiWritingRequest = checked(
  z.strictObject({
    action: AiWritingAction,
    /** The draft to work on. */
    text: z._default(text(0, maxMessageLength), ""),
    instruction: z._default(trimmedText(0, maxInstructionLength), ""),
    /** Lets the server read the conversation's recent messages. */
    useContext: z._default(z.boolean(), false),
    /** The message being answered or worked from. */
    referenceMessageId: z.optional(IdString),
    referenceMessageCreatedAt: z.optional(DateTime),
    length: z._default(oneOf(["short", "normal", "detailed"]), "normal"),
  }),
  z.refine((request) => request.text.trim() || request.instruction || request.referenceMessageId, {
    path: ["text"],
    message: "AI writing requires draft text, an instruction, or a reference message",
  }),
  z.refine((request) => request.action !== "custom" || request.instruction, {
    path: ["instruction"],
    message: "Custom AI writing requires an instruction",
  }),
  z.refine((request) => !request.referenceMessageCreatedAt || request.referenceMessageId, {
    path: ["referenceMessageCreatedAt"],
    message: "A reference timestamp requires a reference message",
  }),
);
export type AiWritingRequest = z.infer<typeof AiWritingRequest>;

/**
 * An empty answer is not a valid result, since the text needs at least one character after
 * trimming. The context count may be 0.
 */
export const AiWritingResult = z.strictObject({
  text: trimmedText(1, maxMessageLength),
  modelId: trimmedText(1, 120),
  /** How many messages of the conversation were read. */
  contextMessageCount: integer(0, 200),
});
export type AiWritingResult = z.infer<typeof AiWritingResult>;
