import type { Bootstrap } from "../../contracts/bootstrap";
import type { Core } from "../core";
import { getOpenConversation } from "../navigation/view";
import { findConversation } from "../team/team";
import { findNewest } from "./read";

/**
 * A connection can be dead though it looks open, as after a device has slept. The record then knows of messages in the
 * open conversation that nobody has told of: they are fetched, and nothing there counts as read before.
 */
export function fetchUntold(core: Core, fetched: Bootstrap): void {
  const conversation = findConversation(fetched, getOpenConversation(core.state.view)?.id);
  const { messages, endsAt, loadingFirstPage, isCatchingUp } = core.state.timeline;
  if (conversation === undefined || endsAt !== undefined || loadingFirstPage || isCatchingUp) return;
  const { id, lastSequence } = conversation;
  if (lastSequence > findNewest(core, id, messages)) void core.services.resyncNow("reconnect");
}
