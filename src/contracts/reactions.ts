import * as z from "zod";
import { DateTime } from "./fields";
import { UserReference } from "./people";

export const CustomEmojiName = z
  .string()
  .trim()
  .toLowerCase()
  .min(2)
  .max(64)
  .regex(/^[a-z0-9][a-z0-9_-]*$/);
export type CustomEmojiName = z.infer<typeof CustomEmojiName>;

export const CustomEmojiRef = z.object({ id: z.uuid(), name: CustomEmojiName });
export type CustomEmojiRef = z.infer<typeof CustomEmojiRef>;

export const CustomEmoji = CustomEmojiRef.extend({
  creator: UserReference,
  createdAt: DateTime,
  canDelete: z.boolean(),
});
export type CustomEmoji = z.infer<typeof CustomEmoji>;

export const CustomEmojiList = z.object({ emojis: z.array(CustomEmoji).max(500) });
export type CustomEmojiList = z.infer<typeof CustomEmojiList>;

export const CustomEmojiQuery = z.object({
  q: z.string().trim().max(64).default(""),
  limit: z.coerce.number().int().min(1).max(500).default(500),
});
export type CustomEmojiQuery = z.infer<typeof CustomEmojiQuery>;

const customReactionPattern =
  /^custom:([0-9a-f]{8}-[0-9a-f]{4}-[1-5][0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12})$/;

/** One emoji on a message: a Unicode emoji, or `custom:` and the id of the custom emoji in `customEmoji`. */
export const Reaction = z
  .object({
    emoji: z.string().trim().min(1).max(48),
    count: z.int().positive(),
    reactedByMe: z.boolean(),
    customEmoji: CustomEmojiRef.optional(),
  })
  .superRefine(({ emoji, customEmoji }, context) => {
    const customId = customReactionPattern.exec(emoji)?.[1];
    if (customId !== undefined) {
      if (customEmoji?.id !== customId) {
        context.addIssue({
          code: "custom",
          path: ["customEmoji"],
          message: "Custom reaction metadata is missing",
        });
      }
      return;
    }
    if (emoji.startsWith("custom:")) {
      context.addIssue({
        code: "custom",
        path: ["emoji"],
        message: "Custom reaction identifier is invalid",
      });
    }
    if (customEmoji !== undefined) {
      context.addIssue({
        code: "custom",
        path: ["customEmoji"],
        message: "Unicode reactions cannot carry custom metadata",
      });
    }
  });
export type Reaction = z.infer<typeof Reaction>;

const emojiPattern =
  /^[\p{Extended_Pictographic}\p{Regional_Indicator}](?:[\p{Extended_Pictographic}\p{Regional_Indicator}\p{Emoji_Modifier}]|\u{FE0F}|\u{200D})*$/u;

function hasControlCharacter(text: string): boolean {
  return Array.from(text).some((character) => character < " " || character === "\u007F");
}

/** The emoji of a reaction that the user sets. Keycaps and the flags of England, Scotland and Wales fail. */
export const ReactionEmoji = z
  .string()
  .trim()
  .min(1)
  .max(48)
  .refine((text) => !hasControlCharacter(text), "Reaction contains control characters")
  .refine(
    (text) => customReactionPattern.test(text) || emojiPattern.test(text),
    "Reaction must contain emoji or a custom emoji identifier",
  );
export type ReactionEmoji = z.infer<typeof ReactionEmoji>;

export const SetMessageReactionRequest = z.object({ emoji: ReactionEmoji, active: z.boolean() });
export type SetMessageReactionRequest = z.infer<typeof SetMessageReactionRequest>;

export const ReactionUserQuery = z.object({ emoji: ReactionEmoji });
export type ReactionUserQuery = z.infer<typeof ReactionUserQuery>;

export const ReactionResult = z.object({ reaction: Reaction.nullable() });
export type ReactionResult = z.infer<typeof ReactionResult>;

export const ReactionUserList = z.object({
  users: z.array(UserReference).max(20),
  total: z.int().min(0),
});
export type ReactionUserList = z.infer<typeof ReactionUserList>;
