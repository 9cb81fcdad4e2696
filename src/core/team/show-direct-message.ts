import { reopenDirectMessage } from "../../api/conversations";
import type { Core } from "../core";
import { findDirectMessage, putDirectMessageFirst } from "./team";

/** Takes a direct message that the person has hidden back into the list; tells whether it stands there now. */
export async function showDirectMessage(core: Core, id: string): Promise<boolean> {
  if (findDirectMessage(core.state.team.bootstrap, id) !== undefined) return true;
  try {
    const conversation = await reopenDirectMessage(id);
    core.patch("team", ({ bootstrap }) => ({ bootstrap: putDirectMessageFirst(bootstrap, conversation) }));
    return true;
  } catch {
    core.fail("다이렉트 메시지를 다시 열지 못했습니다.");
    return false;
  }
}
