import { getBootstrap } from "../../api/bootstrap";
import { updateSidebarDirectMessageOrder } from "../../api/sidebar";
import type { Core } from "../../core/core";
import { refreshBootstrap } from "../../core/team/refreshed-bootstrap";
import { saveArrangement } from "../../core/team/save-arrangement";
import { applyOrder, repeatMove, restoreOrder } from "../../lib/list-order";
import { directMessageOrder } from "./order-state";

const getId = ({ id }: { id: string }) => id;

/** Saves the order of the direct messages, which shows at once. */
export async function saveDirectMessageOrder(core: Core, conversationIds: readonly string[]): Promise<void> {
  if (directMessageOrder.get(core).isSaving) return;
  const { bootstrap } = core.state.team;
  const ordered = applyOrder(bootstrap.directMessages, conversationIds, getId);
  if (ordered === undefined) return;

  const shown = { ...bootstrap, directMessages: ordered };
  directMessageOrder.patch(core, { isSaving: true });
  const isSaved = await saveArrangement(core, { directMessages: ordered }, async () => {
    const newest = (await getBootstrap()).directMessages.map(getId);
    const order = repeatMove(bootstrap.directMessages.map(getId), conversationIds, newest);
    const directMessages = await updateSidebarDirectMessageOrder(order);
    core.patch("team", ({ bootstrap: now }) => ({
      bootstrap: refreshBootstrap({ ...now, directMessages }, shown, now),
    }));
  });
  if (!isSaved) {
    core.patch("team", ({ bootstrap: now }) => {
      const directMessages = restoreOrder(now.directMessages, bootstrap.directMessages, getId);
      return { bootstrap: { ...now, directMessages } };
    });
    core.fail("다이렉트 메시지 순서를 저장하지 못했습니다. 다시 시도해 주세요.");
  }
  directMessageOrder.patch(core, { isSaving: false });
}
