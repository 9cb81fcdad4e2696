import * as z from "zod/mini";
import { type Language, translate, translateMessage } from "../language/translate";

/** What a broken connection and an answer that is no record say is meant for developers. */
function isReadable(failure: unknown): failure is Error {
  return failure instanceof Error && !(failure instanceof TypeError || failure instanceof z.core.$ZodError);
}

/** Any failure of the mail screens in words: those of the server, where it has given some. */
export function mailErrorText(failure: unknown, language: Language): string {
  return isReadable(failure)
    ? translateMessage(language, failure.message)
    : translate(language, "메일 요청을 처리하지 못했습니다. 다시 시도하세요.");
}
