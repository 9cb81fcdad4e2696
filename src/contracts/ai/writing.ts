import * as z from "zod";
import { DateTime, IdString } from "../fields";

export const AiWritingAction = z.enum([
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

export const AiWritingRequest = z
  .strictObject({
    action: AiWritingAction,
    /** The draft to work on. */
    text: z.string().max(16_000).default(""),
    instruction: z.string().trim().max(1000).default(""),
    /** Lets the server read the conversation's recent messages. */
    useContext: z.boolean().default(false),
    /** The message being answered or worked from. */
    referenceMessageId: IdString.optional(),
    referenceMessageCreatedAt: DateTime.optional(),
    length: z.enum(["short", "normal", "detailed"]).default("normal"),
  })
  .refine((request) => request.text.trim() || request.instruction || request.referenceMessageId, {
    path: ["text"],
    message: "AI writing requires draft text, an instruction, or a reference message",
  })
  .refine((request) => request.action !== "custom" || request.instruction, {
    path: ["instruction"],
    message: "Custom AI writing requires an instruction",
  })
  .refine((request) => !request.referenceMessageCreatedAt || request.referenceMessageId, {
    path: ["referenceMessageCreatedAt"],
    message: "A reference timestamp requires a reference message",
  });
export type AiWritingRequest = z.infer<typeof AiWritingRequest>;

export const AiWritingResult = z.strictObject({
  text: z.string().trim().min(1).max(16_000),
  modelId: z.string().trim().min(1).max(120),
  /** How many messages of the conversation were read. */
  contextMessageCount: z.int().min(0).max(200),
});
export type AiWritingResult = z.infer<typeof AiWritingResult>;
