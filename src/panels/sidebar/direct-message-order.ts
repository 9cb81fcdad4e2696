/*
 * Shows a new order of direct messages at once and saves it as a move repeated on the server's
 * newest list. Saves for one core share a line, while each call keeps the list it started from,
 * both to work out the move and to undo it. A failure puts the old order back only when the line
 * is idle, then reports the error and asks for a reload.
 */
import { getBootstrap } from "../../api/bootstrap";
import { updateSidebarDirectMessageOrder } from "../../api/sidebar";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { reloadBootstrapSoon } from "../../core/team/load";
import { refreshBootstrap } from "../../core/team/refreshed-bootstrap";
import { saveArrangement } from "../../core/team/save-arrangement";
import { applyOrder, repeatMove, restoreOrder } from "../../lib/list-order";
import { PressLine } from "../../lib/press-line";

const getId = ({ id }: { id: string }) => id;

/** Somebody may move a conversation on before its last step is saved. */
const moves = new FeatureState(() => ({ line: new PressLine() }));

/** Saves the order of the direct messages, which shows at once. */
export async function saveDirectMessageOrder(core: Core, conversationIds: readonly string[]): Promise<void> {
  const { bootstrap } = core.state.team;
  const ordered = applyOrder(bootstrap.directMessages, conversationIds, getId);
  if (ordered === undefined) return;

  const { line } = moves.get(core);
  const shown = { ...bootstrap, directMessages: ordered };
  const save = async () => {
    // Read when the save runs, not when it is queued, so that an earlier step's result is
    // included.
    const newest = (await getBootstrap()).directMessages.map(getId);
    const order = repeatMove(bootstrap.directMessages.map(getId), conversationIds, newest);
    const directMessages = await updateSidebarDirectMessageOrder(order);
    core.patch("team", ({ bootstrap: now }) => ({
      bootstrap: refreshBootstrap({ ...now, directMessages }, shown, now),
    }));
  };
  if (await saveArrangement(core, { directMessages: ordered }, () => line.add(save))) return;
  // What follows brings the server's order by itself.
  if (!line.isBusy) {
    // Works on the current list, so conversations added since the call stay.
    core.patch("team", ({ bootstrap: now }) => {
      const directMessages = restoreOrder(now.directMessages, bootstrap.directMessages, getId);
      return { bootstrap: { ...now, directMessages } };
    });
  }
  core.fail("다이렉트 메시지 순서를 저장하지 못했습니다. 다시 시도해 주세요.");
  void reloadBootstrapSoon(core);
}
