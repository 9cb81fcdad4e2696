/*
 * Runs slash commands through submitComposer on a test composer, with the server's answers mocked,
 * and checks what then stands in the text field and which callback was called. The last table
 * tests the wording of errors by itself, without a composer.
 */
import { expect, it } from "vitest";
import { HttpError } from "../../api/request";
import { describeSlashCommandError } from "./slash-commands";
import { submitComposer } from "./submission";
import { createTestComposer } from "./test-composer";

it("puts a command's answer in its place, and keeps a command that failed", async () => {
  const { composer, box, onExecuteSlashCommand, onSend, type } = createTestComposer();
  type("/shrug ");
  // Read before submitting, since the answer replaces the content; the command must be sent with
  // this id as its invocation id.
  const { id } = composer.state.content;
  onExecuteSlashCommand.mockResolvedValueOnce("¯\\_(ツ)_/¯");
  await submitComposer(composer);
  // The space typed behind the command is not sent.
  expect(onExecuteSlashCommand.mock.calls).toEqual([["/shrug", id]]);
  expect(box.text).toBe("¯\\_(ツ)_/¯");
  type("/deploy web");
  onExecuteSlashCommand.mockRejectedValueOnce(new HttpError(504, "", ""));
  await submitComposer(composer);
  expect(composer.state.content.text).toBe("/deploy web");
  expect(composer.state.error).toBe(
    "슬래시 명령어가 제한 시간 안에 응답하지 않았습니다. 입력 내용은 유지됩니다.",
  );
  expect(onSend).not.toHaveBeenCalled();
});

it("refuses without asking the server what the person may not do here", async () => {
  const { composer, onExecuteSlashCommand, type } = createTestComposer({ canManageChannelMembers: false });
  // The capital letter shows that the permission check ignores case.
  type("/Kick lee");
  await submitComposer(composer);
  expect(onExecuteSlashCommand).not.toHaveBeenCalled();
  expect(composer.state.error).toMatch("구성원을 초대하거나 제거할 권한이 없습니다.");
});

it("sends a lone slash as a message", async () => {
  const { composer, onSend, type } = createTestComposer();
  // A space directly after the slash means that no command is named.
  type("/ 또는 -");
  await submitComposer(composer);
  expect(onSend.mock.calls[0]?.[0]).toBe("/ 또는 -");
});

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
  // The error's own message should appear just for the missing argument. "constructor" is a name
  // that plain objects inherit, so a careless lookup by code would find something there instead of
  // falling back to the general sentence.
  const error = new HttpError(status, code, "이름을 입력하세요.");
  // The translator returns its Korean key, and toMatch looks for the sentence as a part of the
  // result.
  expect(describeSlashCommandError(error, command, (korean: string) => korean)).toMatch(sentence);
});
