/*
 * Checks which sentence a failed command gets for its status, code and name. The translator hands
 * the Korean back unchanged, and the beginning of a sentence is enough to match.
 */
import { expect, it } from "vitest";
import { HttpError } from "../../api/request";
import { describeSlashCommandError } from "./command-errors";

// "/TOPIC a" and "/topics" show that case is ignored but the whole name must fit; "constructor"
// must not find an inherited property.
it.each([
  [403, "MIROTALK_TIMEOUT", "/회의", "그룹 회의 서버의 응답이 늦습니다."],
  [401, "", "/x", "로그인이 만료되었습니다."],
  [403, "", "/TOPIC a", "채널 설정을 변경할 권한이 없습니다."],
  [403, "", "/topics", "이 슬래시 명령어를 실행할 권한이 없습니다."],
  [404, "CHANNEL_NOT_FOUND", "/x", "채널에 접근할 수 없거나"],
  [404, "", "/x", "등록되지 않았거나"],
  [400, "SLASH_COMMAND_ARGUMENT_REQUIRED", "/x", "이름을 입력하세요."],
  [400, "constructor", "/x", "슬래시 명령어를 실행하지 못했습니다."],
])("explains %i %s for %s", (status, code, command, sentence) => {
  const error = new HttpError(status, code, "이름을 입력하세요.");
  expect(describeSlashCommandError(error, command, (korean: string) => korean)).toMatch(sentence);
});
