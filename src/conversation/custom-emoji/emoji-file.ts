import type { KnownText } from "../../language/texts";

const namePattern = /^[a-z0-9][a-z0-9_-]{1,63}$/;
const types: readonly string[] = ["image/png", "image/jpeg", "image/gif", "image/webp"];
const maxBytes = 524_288;

/** What the file dialog offers. */
export const emojiFileTypes = types.join(",");

/** Why an emoji cannot be added with this name and picture; undefined when nothing stands against it. */
export function findEmojiProblem(name: string, file: Pick<File, "type" | "size">): KnownText | undefined {
  if (!namePattern.test(name)) return "이름은 영문 소문자, 숫자, 밑줄, 하이픈으로 2~64자여야 합니다.";
  if (!types.includes(file.type)) return "PNG, JPEG, GIF, WebP 이미지만 사용할 수 있습니다.";
  return file.size > maxBytes ? "이미지는 512 KB 이하여야 합니다." : undefined;
}
