/*
 * Checks which text a failed channel creation gets: the fixed one for a name that exists or a bare
 * HTTP error, the server's own for a full team, otherwise the caller's.
 */
import { expect, it } from "vitest";
import { HttpError } from "../../api/request";
import { describeTakenId } from "./describe-taken-id";

it.each([
  [409, "CHANNEL_NAME_EXISTS", "The name is taken", "이미 사용 중인 채널 ID입니다."],
  [409, "TEAM_CHANNEL_LIMIT", "팀에는 최대 10개의 채널을 만들 수 있습니다.", "팀에는 최대 10개의 채널을"],
  [409, "HTTP_ERROR", "409", "이미 사용 중인 채널 ID입니다."],
  [403, "FORBIDDEN", "You may not", "채널을 만들지 못했습니다."],
])("says of %i %s why there is no channel", (status, code, message, text) => {
  const failure = new HttpError(status, code, message);
  expect(describeTakenId((known) => known, failure, "채널을 만들지 못했습니다.")).toContain(text);
});
