/*
 * Keeps a company's custom emoji in memory, image bytes included, and serves the routes that list,
 * create, delete and show them. The map from customEmojisIn is the shared state: the routes change
 * it, and customEmojiOf reads it to turn a reaction into an id and a name. What clients get as
 * JSON goes through toCustomEmoji, which leaves out the bytes and works out whether the caller may
 * delete.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import {
  CustomEmoji,
  CustomEmojiList,
  CustomEmojiName,
  CustomEmojiQuery,
  type CustomEmojiRef,
} from "../../src/contracts/reactions";
import type { Company } from "../core/company";
import { forbidden, Refusal } from "../core/errors";
import type { FileContent } from "../core/files";
import { ownState } from "../core/own-state";
import { type Call, type Route, route } from "../core/route";
import { toReference } from "../people/people";
import { permits } from "../people/permissions";

interface StoredEmoji extends CustomEmojiRef, FileContent {
  creatorId: string;
  createdAt: string;
}

const maxMegabytes = 0.5;

export const customEmojisIn = ownState((_: Company) => new Map<string, StoredEmoji>());

/** The custom emoji that a reaction such as `custom:<id>` names. */
export function customEmojiOf(company: Company, reaction: string): CustomEmojiRef | undefined {
  // A reaction without the prefix is looked up as it stands, so a plain emoji such as 👍 finds
  // nothing and gives undefined.
  const emoji = customEmojisIn(company).get(reaction.replace(/^custom:/, ""));
  return emoji && { id: emoji.id, name: emoji.name };
}

function toCustomEmoji(call: Call, emoji: StoredEmoji): CustomEmoji {
  const { id, name, createdAt, creatorId } = emoji;
  const whose = creatorId === call.user.id ? "own" : "others";
  // The permission key depends on the caller: custom_emoji.delete_own for the creator,
  // custom_emoji.delete_others for everybody else.
  const canDelete = permits(call.company, call.user, `custom_emoji.delete_${whose}`);
  return { id, name, createdAt, creator: toReference(call.company, creatorId), canDelete };
}

export const customEmojiRoutes: readonly Route[] = [
  route("GET", "/custom-emojis", (call) => {
    const { q, limit } = call.query(CustomEmojiQuery);
    // Case matters in this search. Matches come in order of creation, and the limit is applied
    // after filtering.
    const matching = [...customEmojisIn(call.company).values()].filter(({ name }) => name.includes(q));
    return call.answer(CustomEmojiList, {
      emojis: matching.slice(0, limit).map((emoji) => toCustomEmoji(call, emoji)),
    });
  }),
  route("POST", "/custom-emojis", async (call) => {
    if (!permits(call.company, call.user, "custom_emoji.create")) {
      throw forbidden("이모지를 만들 권한이 없습니다.", "You may not create emoji.");
    }
    // The name travels in a header because the body is the image; a missing header fails the parse
    // like a bad name does.
    const name = z.safeParse(CustomEmojiName, call.http.req.header("x-emoji-name"));
    if (!name.success) throw new Refusal(400, "CUSTOM_EMOJI_NAME_INVALID", "The emoji needs another name");
    const customEmojis = customEmojisIn(call.company);
    if ([...customEmojis.values()].some((emoji) => emoji.name === name.data)) {
      throw new Refusal(409, "CUSTOM_EMOJI_NAME_EXISTS", "The emoji name is taken");
    }
    // Comes after the permission and name checks, so a request they refuse does not get as far as
    // the upload.
    const { contentType, bytes } = await call.upload(maxMegabytes);
    const emoji: StoredEmoji = {
      id: randomUUID(),
      name: name.data,
      creatorId: call.user.id,
      createdAt: call.company.now(),
      contentType,
      bytes,
    };
    customEmojis.set(emoji.id, emoji);
    return call.answer(CustomEmoji, toCustomEmoji(call, emoji));
  }),
  route("DELETE", "/custom-emojis/:emojiId", (call) => {
    const emoji = call.pick(customEmojisIn(call.company).values(), "emojiId");
    // Goes by the same canDelete that the list shows, so a creator needs delete_own, and somebody
    // else gets through with delete_others.
    if (!toCustomEmoji(call, emoji).canDelete) throw forbidden("Only its creator may delete the emoji");
    customEmojisIn(call.company).delete(emoji.id);
    return call.done();
  }),
  route("GET", "/custom-emojis/:emojiId/image", (call) =>
    call.file(call.pick(customEmojisIn(call.company).values(), "emojiId")),
  ),
];
