import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { getThreadRootId } from "../../core/navigation/view";
import { flushDraftsEvent } from "../../lib/update-restart";
import type { DraftContent } from "../composer/props";
import {
  buildDraftKey,
  type ConversationDraft,
  type DraftSlice,
  findDraft,
  removeDraft,
  takeOutSent,
  upsertDraft,
} from "./draft-list";
import {
  buildHeldKey,
  draftSlices,
  followOtherTabs,
  getHeldId,
  listPending,
  saveBeforeLeaving,
  saveDrafts,
  takeBackUnsent,
} from "./draft-storage";
import { buildStorageKey } from "./stored-drafts";
import { writeUnsentMessages } from "./unsent-messages";

const saveDelayMs = 200;

/** Whether the desktop shell may restart the page: nothing is on its way, and every draft is stored. */
export function mayRestart(core: Core): boolean {
  return core.state.sending.pending.every(({ status }) => status === "cancelled") && saveDrafts(core);
}

function changeDrafts(
  core: Core,
  slice: DraftSlice,
  conversationId: string,
  list: ConversationDraft[],
): void {
  if (list === core.state[slice].list) return;
  const key = buildDraftKey({ organizationId: core.organizationId, conversationId });
  core.patch(slice, ({ unsaved }) => ({ list, unsaved: new Set(unsaved).add(key) }));
  // A composer hands out its last words as it goes, and that may be after the workspace has ended.
  if (core.guards.workspace().signal.aborted) saveBeforeLeaving(core);
}

function keepDraft(
  core: Core,
  slice: DraftSlice,
  conversationId: string,
  { text, priority }: DraftContent,
): void {
  const { list } = core.state[slice];
  const place = { organizationId: core.organizationId, conversationId };
  const known = findDraft(list, place);
  if (known?.text === text && known.priority === priority) return;
  const changed = upsertDraft(
    list,
    { ...place, text, priority, sentAs: known?.sentAs },
    new Date().toISOString(),
  );
  changeDrafts(core, slice, conversationId, changed);
}

/** Keeps what stands unsent in a conversation's composer. */
export function updateDrafts(core: Core, conversationId: string, draft: DraftContent): void {
  keepDraft(core, "drafts", conversationId, draft);
}

/** Keeps what stands unsent under a thread, by the message that began it. */
export function updateReplyDrafts(core: Core, rootId: string, draft: DraftContent): void {
  keepDraft(core, "replyDrafts", rootId, draft);
}

/** Goes on in the conversation's composer with a reply whose open thread is gone for good. */
export function rescueReply(core: Core, rootId: string): void {
  const { view } = core.state;
  const conversationId = view.conversation?.id;
  if (conversationId === undefined || getThreadRootId(view) !== rootId) return;
  dispatchEvent(new Event(flushDraftsEvent));
  const { organizationId } = core;
  const { drafts, replyDrafts } = core.state;
  const reply = findDraft(replyDrafts.list, { organizationId, conversationId: rootId });
  if (reply === undefined) return;
  const { text, priority = reply.priority } =
    findDraft(drafts.list, { organizationId, conversationId }) ?? {};
  updateDrafts(core, conversationId, { text: [text, reply.text].filter(Boolean).join("\n\n"), priority });
  updateReplyDrafts(core, rootId, { text: "", priority });
}

/** Throws a conversation's draft away. */
export function deleteDraft(core: Core, conversationId: string): void {
  const { organizationId } = core;
  const list = removeDraft(core.state.drafts.list, { organizationId, conversationId });
  changeDrafts(core, "drafts", conversationId, list);
}

/** What the last page left as a draft, for want of an answer, has been sent after all when its message is here. */
function dropSentDrafts(core: Core): void {
  const { timeline, thread } = core.state;
  for (const slice of draftSlices) {
    const held = buildHeldKey(core, slice);
    const { list } = core.state[slice];
    const draft = list.find((one) => buildDraftKey(one) === held);
    if (!draft?.sentAs?.length) continue;
    const arrived = new Set(
      [...timeline.messages, ...(thread.thread?.replies ?? [])].map(({ clientMessageId }) => clientMessageId),
    );
    const rest = takeOutSent(draft, (id) => arrived.has(id));
    if (rest.text === draft.text) continue;
    changeDrafts(
      core,
      slice,
      draft.conversationId,
      upsertDraft(list, { ...draft, ...rest }, draft.updatedAt),
    );
  }
}

/** The person has sent a message from another tab or device: a draft of the same words has done its work. */
export function dropDraftSentElsewhere(core: Core, { channelId, rootMessageId, text }: Message): void {
  const slice = rootMessageId ? "replyDrafts" : "drafts";
  const place = { organizationId: core.organizationId, conversationId: rootMessageId || channelId };
  const { list } = core.state[slice];
  if (findDraft(list, place)?.text.trim() !== text) return;
  changeDrafts(core, slice, place.conversationId, removeDraft(list, place));
}

/** Keeps the drafts of this workspace and those in the browser's storage in step. */
export function startDrafts(core: Core): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  // What the tab's last page was lost with is among the drafts now.
  if (saveDrafts(core)) writeUnsentMessages(core, listPending(core));

  const unsubscribe = core.store.subscribe((state, before) => {
    if (state.sending.pending !== before.sending.pending) writeUnsentMessages(core, listPending(core));
    if (
      draftSlices.some(
        (slice) => state[slice].unsaved !== before[slice].unsaved && state[slice].unsaved.size > 0,
      )
    ) {
      clearTimeout(timer);
      timer = setTimeout(() => saveDrafts(core), saveDelayMs);
    }
    // A composer keeps what it holds until it has gone.
    const hasLeft = draftSlices.some(
      (slice) => getHeldId(state.view, slice) !== getHeldId(before.view, slice),
    );
    if (hasLeft) setTimeout(() => followOtherTabs(core));
    if (state.timeline !== before.timeline || state.thread !== before.thread) dropSentDrafts(core);
  });
  const followStorage = ({ key }: StorageEvent) => {
    const isDrafts = draftSlices.some((slice) => key === buildStorageKey(slice, core.accountKey));
    if (isDrafts) followOtherTabs(core);
  };
  let isGone = false;
  const followSight = () => {
    // A page out of sight may never run again, or may have missed what other tabs have stored.
    if (document.visibilityState === "visible") return followOtherTabs(core);
    if (isGone) return;
    dispatchEvent(new Event(flushDraftsEvent));
    saveDrafts(core);
  };
  const leave = () => {
    // Composers listen to the same event, but one that was mounted later would have its say only after this.
    dispatchEvent(new Event(flushDraftsEvent));
    saveBeforeLeaving(core);
    isGone = true;
  };
  const comeBack = () => {
    if (isGone) takeBackUnsent(core);
    isGone = false;
  };
  addEventListener("storage", followStorage);
  addEventListener("pagehide", leave);
  addEventListener("pageshow", comeBack);
  document.addEventListener("visibilitychange", followSight);

  return () => {
    unsubscribe();
    clearTimeout(timer);
    removeEventListener("storage", followStorage);
    removeEventListener("pagehide", leave);
    removeEventListener("pageshow", comeBack);
    document.removeEventListener("visibilitychange", followSight);
    saveBeforeLeaving(core);
  };
}
