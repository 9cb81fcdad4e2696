/*
 * Turns the state of a call into the text shown for it. The phase picks the branch, and the other
 * fields count only in the branches that read them.
 */
import type { DirectCall } from "../contracts/calls";
import type { Translate } from "../language/translate";
import type { CallState } from "./call-state";

/** Says in one line where the call stands, or how the last ones have ended. */
export function describePhase({ phase, call, step, outcome, missed }: CallState, t: Translate): string {
  switch (phase) {
    case "none":
      // Empty texts drop out: two remaining ones stand on separate lines, and none gives an empty
      // string.
      return [outcome, missed].filter(Boolean).join("\n");
    case "placing":
    case "answering":
      return step ? t(step) : "";
    case "ringing":
      return call ? nameCaller(call, t) : "";
    case "calling":
      return t("상대방의 응답을 기다리는 중…");
    case "connecting":
      return t("통화 연결 중…");
    case "talking":
      return t("통화 중");
    case "recovering":
      return t("연결 복구 중…");
  }
}

function nameCaller({ caller: { displayName }, mode }: DirectCall, t: Translate): string {
  return mode === "video"
    ? t(`${displayName} 님의 화상 통화`, `Video call from ${displayName}`)
    : t(`${displayName} 님의 음성 통화`, `Audio call from ${displayName}`);
}
