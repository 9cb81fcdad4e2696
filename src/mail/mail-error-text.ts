import { type Language, translate, translateMessage } from "../language/translate";
import { speaksToPeople } from "../lib/speaks-to-people";

/** Any failure of the mail screens in words: those of the server, where it has given some. */
export function mailErrorText(failure: unknown, language: Language): string {
  return speaksToPeople(failure)
    ? translateMessage(language, failure.message)
    : translate(language, "메일 요청을 처리하지 못했습니다. 다시 시도하세요.");
}
