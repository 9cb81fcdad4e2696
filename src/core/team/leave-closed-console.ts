import type { Core } from "../core";
import { isWithinReach, returnToConversation } from "../navigation/navigate";

/** Leaves the console where the person's role does not open its page any more. */
export function leaveClosedConsole(core: Core): void {
  if (core.state.view.route.kind !== "system-console" || isWithinReach(core, location.pathname)) return;
  returnToConversation(core);
  core.notify({ text: core.t("권한이 바뀌어 시스템 콘솔을 닫았습니다.") });
}
