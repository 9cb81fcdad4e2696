/*
 * Loads the open thread and writes it into the `thread` state, in up to three ways: its first
 * page, the replies before a late target, and further pages on demand. Each request is paired with
 * a watcher of message changes that starts before it, so an answer is brought up to date before it
 * is stored. State is written through a guard once an answer or a failure is there, because the
 * view may have moved on during the wait.
 */
import { getThread } from "../../api/messages";
import type { Message, Thread } from "../../contracts/messages";
import type { Core } from "../core";
import type { Guard } from "../guard";
import { getOpenConversation, getThreadRootId } from "../navigation/view";
import { addArrivedReplies } from "./message-changes";
import { addThreadReplies, mergeMessages, noThread } from "./timeline";

/** Loads the thread that the view names, or forgets the one that it has closed. */
export function beginThread(core: Core): void {
  // Taken before the view is checked, so closing a thread also replaces the guard of a load that
  // is still running.
  const guard = core.guards.latest("thread", "opening");
  const conversation = getOpenConversation(core.state.view);
  const rootId = getThreadRootId(core.state.view);
  if (conversation === undefined || rootId === undefined) core.patch("thread", noThread);
  else void loadThread(core, conversation.id, rootId, guard);
}

/** A thread as the server has it, with what was told of its messages while it was on its way. */
async function fetchThread(
  core: Core,
  conversationId: string,
  rootId: string,
  after?: number,
): Promise<Thread> {
  // Has to start before the request: only changes noted after this point are replayed on the
  // answer.
  const renew = core.messageChanges.watch();
  const thread = await getThread(conversationId, rootId, after);
  // A root deleted meanwhile comes back as an empty list; the fetched copy then stands in, since a
  // thread cannot be without a root.
  return { ...thread, root: renew([thread.root])[0] ?? thread.root, replies: renew(thread.replies) };
}

async function loadThread(core: Core, conversationId: string, rootId: string, guard: Guard): Promise<void> {
  core.guards.bump("more replies");
  core.patch("thread", { ...noThread, loading: true });
  const { view, timeline } = core.state;
  const { target } = view;
  // The list as it is before the wait; `addArrivedReplies` gets it beside the list at the time of
  // the answer. While the first page loads there is no such list to compare with.
  const known = timeline.loadingFirstPage ? undefined : timeline.messages;
  // A target reply at 40 gives 39, so that the page begins with the target itself. A target in
  // another thread gives no start.
  const start = target?.rootMessageId === rootId ? Math.max(0, target.sequence - 1) : undefined;
  try {
    const thread = await fetchThread(core, conversationId, rootId, start);
    core.seenIds.rememberAll([thread.root, ...thread.replies]);
    guard.apply(() =>
      core.patch("thread", {
        thread: addArrivedReplies(thread, core.state.timeline.messages, known),
        loading: false,
      }),
    );
  } catch (failure) {
    const error = core.t("답글을 불러오지 못했습니다.");
    guard.apply(() => core.patch("thread", { error, failure, loading: false }));
    return;
  }
  // Both undefined and 0 skip this: the page then began at the first reply and nothing precedes
  // it.
  if (start) await loadSkippedReplies(core, conversationId, rootId, start, guard);
}

/**
 * A thread that was opened at a late reply still gets the replies before it. They come all at once: in parts, those in
 * between would push away the reply that the person has come for.
 */
async function loadSkippedReplies(
  core: Core,
  conversationId: string,
  rootId: string,
  upTo: number,
  guard: Guard,
): Promise<void> {
  // One watcher spans all pages, so a change told after the first page still reaches the replies
  // of that page.
  const renew = core.messageChanges.watch();
  const skipped: Message[] = [];
  let after: number | undefined;
  try {
    do {
      const { replies, nextAfterSequence }: Thread = await getThread(conversationId, rootId, after);
      const found = replies.filter(({ sequence }) => sequence <= upTo);
      skipped.push(...found);
      // Goes on only while the whole page lies at or before `upTo`. With `upTo` 39, a page of 38,
      // 39 and 40 yields two of three, and the loop ends; a null cursor ends it too.
      after = found.length === replies.length ? (nextAfterSequence ?? undefined) : undefined;
    } while (after !== undefined && !guard.signal.aborted);
  } catch {
    guard.apply(() => core.patch("thread", { error: core.t("답글을 더 불러오지 못했습니다.") }));
    guard.retry(() => void loadSkippedReplies(core, conversationId, rootId, upTo, guard));
    return;
  }
  guard.apply(() =>
    core.patch("thread", ({ thread }) => ({
      thread: addThreadReplies(thread, renew(skipped)),
      error: undefined,
    })),
  );
}

/** Loads the next replies of the open thread. */
export async function loadMoreThreadReplies(core: Core): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  const { thread, loadingMore } = core.state.thread;
  if (conversation === undefined || thread === undefined || thread.nextAfterSequence === null) return;
  if (loadingMore) return;
  // Comes after the checks, so that a call with nothing to do leaves the guard of a running load
  // alone.
  const guard = core.guards.latest("more replies", "opening");
  core.patch("thread", { loadingMore: true, error: undefined });
  try {
    const next = await fetchThread(core, conversation.id, thread.root.id, thread.nextAfterSequence);
    guard.apply(() => {
      core.seenIds.rememberAll(next.replies);
      core.patch("thread", ({ thread: current }) => {
        // Another thread may be open by now; an empty patch leaves it untouched.
        if (current?.root.id !== next.root.id) return {};
        // These two stay as the state has them; the other fields of the root come from the answer.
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
  // Runs after success and failure alike, as the catch does not return; otherwise no further page
  // could be asked for.
  guard.apply(() => core.patch("thread", { loadingMore: false }));
}
