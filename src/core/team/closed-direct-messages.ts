import { reopenDirectMessage } from "../../api/own-conversations";
import type { Core } from "../core";
import { openOnceThere } from "../navigation/open-once-there";
import { findDirectMessage, putDirectMessageFirst } from "./team";

/** Takes a direct message that the person has closed back into the list; fails where there is none. */
export async function bringBackDirectMessage(core: Core, id: string): Promise<void> {
  if (findDirectMessage(core.state.team.bootstrap, id) !== undefined) return;
  const conversation = await reopenDirectMessage(id);
  core.patch("team", ({ bootstrap }) => ({ bootstrap: putDirectMessageFirst(bootstrap, conversation) }));
}

/** Does the same for somebody who has pressed it; tells whether it stands there now. */
async function tryToBringBack(core: Core, id: string): Promise<boolean> {
  try {
    await bringBackDirectMessage(core, id);
    return true;
  } catch {
    core.fail("다이렉트 메시지를 다시 열지 못했습니다.");
    return false;
  }
}

/** Opens something in a direct message, which comes back into the list first where the person has closed it. */
export async function openInDirectMessage(core: Core, id: string, open: () => void): Promise<void> {
  if (findDirectMessage(core.state.team.bootstrap, id) !== undefined) open();
  else await openOnceThere(core, () => tryToBringBack(core, id), open);
}
