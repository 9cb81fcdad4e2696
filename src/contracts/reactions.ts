/*
 * Covers custom emoji and the reactions people put on messages. An emoji travels as one text,
 * either Unicode or `custom:` followed by an id, and one pattern recognises the custom form both
 * in what is sent and in what is received. Incoming requests use the strict `ReactionEmoji`, while
 * a returned `Reaction` is checked for agreement between its text and its custom emoji data.
 */
import * as z from "zod/mini";
import { Count, checked, DateTime, list, PositiveInteger, queryInteger, trimmedText } from "./fields";
import { UserReference } from "./people";

export const maxEmojiNameLength = 64;

/**
 * The checks run in order: trimming and lower-casing come first so that the length and the pattern
 * judge the final name. " Party " becomes "party" and passes.
 */
export const CustomEmojiName = checked(
  z.string(),
  z.trim(),
  z.toLowerCase(),
  z.minLength(2),
  z.maxLength(maxEmojiNameLength),
  z.regex(/^[a-z0-9][a-z0-9_-]*$/),
);
export type CustomEmojiName = z.infer<typeof CustomEmojiName>;

export const CustomEmojiRef = z.object({ id: z.uuid(), name: CustomEmojiName });
export type CustomEmojiRef = z.infer<typeof CustomEmojiRef>;

export const CustomEmoji = z.extend(CustomEmojiRef, {
  creator: UserReference,
  createdAt: DateTime,
  canDelete: z.boolean(),
});
export type CustomEmoji = z.infer<typeof CustomEmoji>;

export const CustomEmojiList = z.object({ emojis: list(CustomEmoji, 0, 500) });
export type CustomEmojiList = z.infer<typeof CustomEmojiList>;

/**
 * Without parameters the query asks for all names and up to 500 entries, the most that
 * `CustomEmojiList` can hold; raise both limits together.
 */
export const CustomEmojiQuery = z.object({
  q: z._default(trimmedText(0, maxEmojiNameLength), ""),
  limit: z._default(queryInteger(1, 500), 500),
});
export type CustomEmojiQuery = z.infer<typeof CustomEmojiQuery>;

/**
 * The group captures the id without its prefix so that it can be compared with `customEmoji.id`.
 * Anchors and lower-case hex digits leave one spelling per id.
 */
const customReactionPattern =
  /^custom:([0-9a-f]{8}-[0-9a-f]{4}-[1-5][0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12})$/;

/** One emoji on a message: a Unicode emoji, or `custom:` and the id of the custom emoji in `customEmoji`. */
export const Reaction = checked(
  z.object({
    emoji: trimmedText(1, 48),
    count: PositiveInteger,
    reactedByMe: z.boolean(),
    customEmoji: z.optional(CustomEmojiRef),
  }),
  z.superRefine(({ emoji, customEmoji }, context) => {
    const customId = customReactionPattern.exec(emoji)?.[1];
    if (customId !== undefined) {
      // Optional chaining lets one test catch both a missing record and one that belongs to
      // another emoji.
      if (customEmoji?.id !== customId) {
        context.addIssue({
          code: "custom",
          path: ["customEmoji"],
          message: "Custom reaction metadata is missing",
        });
      }
      // A well-formed custom reaction ends here; going on would report its metadata as misplaced
      // on a Unicode emoji.
      return;
    }
    // Reached when the prefix is there but the id is malformed, as in "custom:abc". There is no
    // return, so metadata sent along with it is reported as a second issue.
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
  }),
);
export type Reaction = z.infer<typeof Reaction>;

/**
 * The first code point must be a pictograph or a regional indicator; after it, skin tones, the
 * variation selector U+FE0F and the joiner U+200D may follow. A keycap fails because it starts
 * with a digit, # or *, and the three flags fail because they are spelled with tag characters.
 */
const emojiPattern =
  /^[\p{Extended_Pictographic}\p{Regional_Indicator}](?:[\p{Extended_Pictographic}\p{Regional_Indicator}\p{Emoji_Modifier}]|\u{FE0F}|\u{200D})*$/u;

function hasControlCharacter(text: string): boolean {
  // Finds the characters below the space, such as tab and line feed, and DEL.
  return Array.from(text).some((character) => character < " " || character === "\u007F");
}

/** The emoji of a reaction that the user sets. Keycaps and the flags of England, Scotland and Wales fail. */
export const ReactionEmoji = checked(
  trimmedText(1, 48),
  z.refine((text) => !hasControlCharacter(text), "Reaction contains control characters"),
  z.refine(
    (text) => customReactionPattern.test(text) || emojiPattern.test(text),
    "Reaction must contain emoji or a custom emoji identifier",
  ),
);
export type ReactionEmoji = z.infer<typeof ReactionEmoji>;

/**
 * `active` states the wanted end state instead of a toggle, so sending the same request twice asks
 * for the same result.
 */
export const SetMessageReactionRequest = z.object({ emoji: ReactionEmoji, active: z.boolean() });
export type SetMessageReactionRequest = z.infer<typeof SetMessageReactionRequest>;

export const ReactionUserQuery = z.object({ emoji: ReactionEmoji });
export type ReactionUserQuery = z.infer<typeof ReactionUserQuery>;

/**
 * `Reaction` requires a count of at least one, so an emoji that nobody has left on the message is
 * expressed as null.
 */
export const ReactionResult = z.object({ reaction: z.nullable(Reaction) });
export type ReactionResult = z.infer<typeof ReactionResult>;

/**
 * `total` can exceed the length of `users`, which stops at 20.
 */
export const ReactionUserList = z.object({
  users: list(UserReference, 0, 20),
  total: Count,
});
export type ReactionUserList = z.infer<typeof ReactionUserList>;
