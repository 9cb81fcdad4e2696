import { isGone } from "../../api/unanswered";
import type { Core, WorkspaceState } from "../core";
import { getOpenConversation, getThreadRootId } from "../navigation/view";
import { watch } from "../watch";
import { removeMessage } from "./on-screen";

/** Where the messages around it come, the session is in this team: it has looked for the thread, too. */
const isKnownToBeGone = ({ thread, timeline }: WorkspaceState) =>
  isGone(thread.failure) && !timeline.loadingFirstPage;

/** Leaves a thread that was gone before it could be shown, as where a link or a reload leads to it. */
export function startLeavingGoneThreads(core: Core): () => void {
  const look = () => {
    const { view } = core.state;
    const conversation = getOpenConversation(view);
    const rootId = getThreadRootId(view);
    if (!isKnownToBeGone(core.state) || conversation === undefined || rootId === undefined) return;
    removeMessage(core, { channelId: conversation.id, messageId: rootId });
    core.fail("찾는 메시지가 더 이상 없습니다.");
  };
  look();
  return watch(core, isKnownToBeGone, look);
}
