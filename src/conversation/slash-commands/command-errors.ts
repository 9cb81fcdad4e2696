/*
 * Turns a failed slash command into a sentence for the person. The error code is looked at before
 * the status, since it says more: a 403 with `MIROTALK_TIMEOUT` speaks of the slow server, not of
 * missing rights. Whatever fits no case, including errors that are no `HttpError`, gets the
 * general sentence.
 */
import { HttpError } from "../../api/request";
import type { KnownText } from "../../language/texts";
import type { Translate } from "../../language/translate";
import { letWriteOn } from "../composer/let-write-on";

const descriptionsByCode: Readonly<Record<string, KnownText>> = {
  MIROTALK_NOT_CONFIGURED: "그룹 회의 서버 연동이 설정되지 않았습니다. 관리자에게 문의해 주세요.",
  MIROTALK_UNAVAILABLE: "그룹 회의실을 만들지 못했습니다. 잠시 후 다시 시도하거나 관리자에게 문의해 주세요.",
  MIROTALK_TIMEOUT: "그룹 회의 서버의 응답이 늦습니다. 잠시 후 다시 시도해 주세요.",
};

/**
 * Says which right was missing, judged by the command's name. The name must end at a space or at
 * the end of the text: "/TOPIC a" is about channel settings, while "/topics" gets the last
 * sentence. The patterns start at the slash, so the caller trims the command first.
 */
function describeRefusal(command: string): KnownText {
  if (/^\/(?:kick|invite)(?:\s|$)/i.test(command))
    return "구성원을 초대하거나 제거할 권한이 없습니다. 채널 관리자에게 요청해 주세요.";
  if (/^\/(?:topic|purpose|header|rename)(?:\s|$)/i.test(command))
    return "채널 설정을 변경할 권한이 없습니다. 채널 관리자에게 요청해 주세요.";
  return "이 슬래시 명령어를 실행할 권한이 없습니다. 관리자에게 문의해 주세요.";
}

/** Why a command failed, in words. */
export function describeSlashCommandError(error: unknown, command: string, t: Translate): string {
  const failed = t("슬래시 명령어를 실행하지 못했습니다. 잠시 후 다시 시도해 주세요.");
  if (!(error instanceof HttpError)) return failed;
  const { code, status } = error;
  // A plain lookup would also find what every object inherits, such as "constructor", and pass a
  // function to the translator.
  const known = code && Object.hasOwn(descriptionsByCode, code) ? descriptionsByCode[code] : undefined;
  if (known) return t(known);
  if (status === 401) return t("로그인이 만료되었습니다. 다시 로그인해 주세요.");
  if (status === 403) return t(describeRefusal(command.trim()));
  if (status === 404)
    return t(
      code === "CHANNEL_NOT_FOUND"
        ? "채널에 접근할 수 없거나 이 명령어를 실행할 권한이 없습니다."
        : "등록되지 않았거나 사용할 수 없는 슬래시 명령어입니다.",
    );
  if (status === 504) return t("슬래시 명령어가 제한 시간 안에 응답하지 않았습니다.");
  // The server's own message is shown as it came, without translation.
  if (code === "SLASH_COMMAND_ARGUMENT_REQUIRED") return error.message;
  return failed;
}

/** The same for the composer in which the command stands again. */
export async function explainFailedCommand(error: unknown, command: string, t: Translate): Promise<string> {
  await letWriteOn();
  return describeSlashCommandError(error, command, t);
}
