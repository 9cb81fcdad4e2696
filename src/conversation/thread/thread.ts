/*
 * Loads the thread named by the view into the thread slice, and its further pages on demand.
 * beginThread decides between loading and clearing; loadThread fetches the first page, starting at
 * a searched or linked reply if there is one, and then has the skipped earlier replies filled in.
 * Answers are written through guards, since the person may have moved on while a request was under
 * way. loadMoreThreadReplies goes on from nextAfterSequence and merges into whatever the slice
 * holds by then.
 */
import { getThread } from "../../api/messages";
import type { Thread } from "../../contracts/messages";
import type { Core } from "../../core/core";
import type { Guard } from "../../core/guard";
import { addArrivedReplies } from "../../core/messages/message-changes";
import { addThreadReplies, mergeMessages, noThread } from "../../core/messages/timeline";
import { closeInfoPanel, removeThreadFromAddress } from "../../core/navigation/navigate";
import { getLinkTarget, getOpenConversation, getSearchTarget } from "../../core/navigation/view";

/** Loads the thread that the view names, or forgets the one that it has closed. */
export function beginThread(core: Core): void {
  const guard = core.guards.latest("thread", "opening");
  // Waits until the running code has finished, so the view is read as its caller leaves it and not
  // halfway through a change.
  queueMicrotask(() =>
    guard.apply(() => {
      const conversation = getOpenConversation(core.state.view);
      const { threadRootId } = core.state.view;
      if (threadRootId === undefined) removeThreadFromAddress();
      if (conversation === undefined || threadRootId === undefined) core.patch("thread", noThread);
      else void loadThread(core, conversation.id, threadRootId, guard);
    }),
  );
}

async function loadThread(core: Core, conversationId: string, rootId: string, guard: Guard): Promise<void> {
  core.guards.bump("more replies");
  core.patch("thread", { ...noThread, loading: true });
  closeInfoPanel(core);
  const { view } = core.state;
  // Only a target inside this very thread counts, and a search target goes before a linked one.
  const target = [getSearchTarget(view), getLinkTarget(view)].find((one) => one?.rootMessageId === rootId);
  // One less than the target, because a page starts after the given sequence: a target at 41 gives
  // 40, so 41 is on the first page. Without a target this is undefined and the thread loads from
  // its beginning.
  const start = target && Math.max(0, target.sequence - 1);
  try {
    const thread = await getThread(conversationId, rootId, start);
    core.seenIds.rememberAll([thread.root, ...thread.replies]);
    guard.apply(() =>
      core.patch("thread", {
        thread: addArrivedReplies(thread, core.state.timeline.messages),
        loading: false,
      }),
    );
  } catch {
    guard.apply(() => core.patch("thread", { error: core.t("답글을 불러오지 못했습니다."), loading: false }));
    return;
  }
  // Runs after the try, so a failure among the earlier replies cannot replace the page already
  // shown. A start of 0 skips nothing and is left out like undefined.
  if (start) await loadSkippedReplies(core, conversationId, rootId, start, guard);
}

/** A thread that was opened at a late reply still gets the replies before it. */
async function loadSkippedReplies(
  core: Core,
  conversationId: string,
  rootId: string,
  upTo: number,
  guard: Guard,
): Promise<void> {
  let after: number | undefined;
  try {
    do {
      const { replies, nextAfterSequence }: Thread = await getThread(conversationId, rootId, after);
      // Cuts off what the first page already covers. With upTo 40, a page of 38, 39, 41 yields two
      // of three.
      const skipped = replies.filter(({ sequence }) => sequence <= upTo);
      guard.apply(() =>
        core.patch("thread", ({ thread }) => ({ thread: addThreadReplies(thread, skipped) })),
      );
      // A page that was cut has reached the known replies and ends the loop, as does a null for no
      // further page.
      after = skipped.length === replies.length ? (nextAfterSequence ?? undefined) : undefined;
    } while (after !== undefined && !guard.signal.aborted);
  } catch {
    guard.apply(() => core.patch("thread", { error: core.t("답글을 더 불러오지 못했습니다.") }));
  }
}

/** Loads the next replies of the open thread. */
export async function loadMoreThreadReplies(core: Core): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  const { thread, loadingMore } = core.state.thread;
  // Null means that the last page is in; the check also narrows the type for the request below.
  if (conversation === undefined || thread === undefined || thread.nextAfterSequence === null) return;
  if (loadingMore) return;
  const guard = core.guards.latest("more replies", "opening");
  core.patch("thread", { loadingMore: true, error: undefined });
  try {
    const next = await getThread(conversation.id, thread.root.id, thread.nextAfterSequence);
    guard.apply(() => {
      core.seenIds.rememberAll(next.replies);
      core.patch("thread", ({ thread: current }) => {
        // An empty patch leaves the slice as it is if another thread, or none, is there now.
        if (current?.root.id !== next.root.id) return {};
        // These two are kept from the current root, as they may have changed during the request;
        // the rest of the root comes from the answer.
        const { reactions, savedByMe } = current.root;
        return {
          thread: {
            root: { ...next.root, reactions, savedByMe },
            replies: mergeMessages(current.replies, next.replies),
            nextAfterSequence: next.nextAfterSequence,
          },
        };
      });
    });
  } catch {
    guard.apply(() => core.patch("thread", { error: core.t("답글을 더 불러오지 못했습니다.") }));
  }
  // Follows success and failure alike, and must come after the replies are in: useFollowReplies
  // sees loadingMore still set before that change and so does not jump to the end.
  guard.apply(() => core.patch("thread", { loadingMore: false }));
}
