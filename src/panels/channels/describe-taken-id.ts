import { HttpError } from "../../api/request";
import { isTaken } from "../../api/unanswered";
import type { KnownText } from "../../language/texts";
import type { Translate } from "../../language/translate";
import { describeRefusal } from "../../lib/describe-refusal";

/** Why a channel could not get its ID. Of another conflict, such as a team that is full of channels, the server tells itself. */
export function describeTakenId(t: Translate, error: unknown, otherwise: KnownText): string {
  if (!isTaken(error)) return t(otherwise);
  const taken = t("이미 사용 중인 채널 ID입니다.");
  const isAboutId = error instanceof HttpError && error.code === "CHANNEL_NAME_EXISTS";
  return isAboutId ? taken : describeRefusal(error, taken);
}
