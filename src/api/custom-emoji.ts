/*
 * Creates and deletes custom emojis. The image is posted as plain bytes, so its name and media
 * type travel in headers.
 */
import { CustomEmoji } from "../contracts/reactions";
import { postBytes } from "./files";
import { send, url } from "./request";

export const createCustomEmoji = (name: string, image: File) =>
  postBytes(CustomEmoji, "/api/v1/custom-emojis", image, {
    headers: { "x-emoji-name": name, "x-file-content-type": image.type },
  });

export const deleteCustomEmoji = (emojiId: string) => send("DELETE", url`/api/v1/custom-emojis/${emojiId}`);
