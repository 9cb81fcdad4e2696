import type { DraftContent } from "../../conversation/composer/props";
import { flushDraftsEvent } from "../../lib/update-restart";
import type { Core } from "../core/core";
import {
  buildDraftKey,
  type ConversationDraft,
  type DraftSlice,
  findDraft,
  listUnsent,
  mergeDrafts,
  removeDraft,
  restoreUnsent,
  upsertDraft,
} from "../state/drafts";
import { getSelectedConversationId } from "../state/view";
import { buildStorageKey, readDrafts, writeDrafts } from "../storage/drafts";
import { writeUnsentMessages } from "../storage/unsent-messages";

const saveDelayMs = 200;

const slices: readonly DraftSlice[] = ["drafts", "replyDrafts"];

/** Stores the drafts that have changed here and leaves the others to the tabs that write them. */
export function saveDrafts(core: Core): boolean {
  return slices.map((slice) => saveSlice(core, slice)).every(Boolean);
}

function saveSlice(core: Core, slice: DraftSlice): boolean {
  const { list, unsaved } = core.state[slice];
  if (unsaved.size === 0) return true;
  const drafts = mergeDrafts(list, readDrafts(slice, core.accountKey), (key) => unsaved.has(key));
  if (!writeDrafts(slice, core.accountKey, drafts)) return false;
  core.patch(slice, { unsaved: new Set() });
  return true;
}

/** Whether the desktop shell may restart the page: nothing is on its way, and every draft is stored. */
export function mayRestart(core: Core): boolean {
  return core.state.sending.pending.every(({ status }) => status === "cancelled") && saveDrafts(core);
}

// In the Android app the composer keeps its text until the message has been sent.
const listPending = ({ nativeWeb, state }: Core) => (nativeWeb ? [] : state.sending.pending);

/**
 * Stores all that would go with the page: the drafts, and the texts of messages that have not been sent. The
 * latter stay out of this workspace's own lists, for it may live on: then they are still on their way.
 */
function saveBeforeLeaving(core: Core): void {
  const areStored = slices.map((slice) => {
    const unsent = listUnsent(slice, listPending(core), core.organizationId);
    const ours = new Set([...core.state[slice].unsaved, ...unsent.map(buildDraftKey)]);
    if (ours.size === 0) return true;
    const stored = readDrafts(slice, core.accountKey);
    const drafts = mergeDrafts(core.state[slice].list, stored, (key) => ours.has(key));
    return writeDrafts(slice, core.accountKey, restoreUnsent(drafts, unsent, new Date().toISOString()));
  });
  if (areStored.every(Boolean)) writeUnsentMessages(core, []);
}

/** The browser has kept the page after all, and with it the messages on their way: they are no drafts. */
function takeBackUnsent(core: Core): void {
  writeUnsentMessages(core, listPending(core));
  for (const slice of slices) {
    const unsent = listUnsent(slice, listPending(core), core.organizationId);
    core.patch(slice, ({ unsaved }) => ({ unsaved: new Set([...unsaved, ...unsent.map(buildDraftKey)]) }));
  }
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
  const changed = upsertDraft(list, { ...place, text, priority }, new Date().toISOString());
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

/** Goes on in the conversation's composer with a reply whose thread is gone for good. */
export function rescueReply(core: Core, conversationId: string, rootId: string): void {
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

/** Takes over what other tabs have stored, except for what changed here since. */
function followOtherTabs(core: Core): void {
  for (const slice of slices) {
    const stored = readDrafts(slice, core.accountKey);
    core.patch(slice, ({ list, unsaved }) => ({
      list: mergeDrafts(list, stored, (key) => unsaved.has(key)),
    }));
  }
}

/** What the last page left as a draft, for want of an answer, has been sent after all when its message is here. */
function dropSentDrafts(core: Core): void {
  const { view, timeline, thread } = core.state;
  for (const slice of slices) {
    const conversationId = slice === "drafts" ? getSelectedConversationId(view) : view.threadRootId;
    if (conversationId === undefined) continue;
    const { list } = core.state[slice];
    const place = { organizationId: core.organizationId, conversationId };
    const { sentAs } = findDraft(list, place) ?? {};
    if (sentAs === undefined) continue;
    const arrived = [...timeline.messages, ...(thread.thread?.replies ?? [])];
    const hasArrived = (id: string) => arrived.some(({ clientMessageId }) => clientMessageId === id);
    if (sentAs.every(hasArrived)) changeDrafts(core, slice, conversationId, removeDraft(list, place));
  }
}

/** Keeps the drafts of this workspace and those in the browser's storage in step. */
export function startDrafts(core: Core): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  // What the tab's last page was lost with is among the drafts now.
  if (saveDrafts(core)) writeUnsentMessages(core, listPending(core));

  const unsubscribe = core.store.subscribe((state, before) => {
    if (state.sending.pending !== before.sending.pending) writeUnsentMessages(core, listPending(core));
    if (
      slices.some((slice) => state[slice].unsaved !== before[slice].unsaved && state[slice].unsaved.size > 0)
    ) {
      clearTimeout(timer);
      timer = setTimeout(() => saveDrafts(core), saveDelayMs);
    }
    if (state.timeline !== before.timeline || state.thread !== before.thread) dropSentDrafts(core);
  });
  const followStorage = ({ key }: StorageEvent) => {
    const isDrafts = slices.some((slice) => key === buildStorageKey(slice, core.accountKey));
    if (isDrafts) followOtherTabs(core);
  };
  let hasLeft = false;
  const followSight = () => {
    // A page out of sight may never run again, or may have missed what other tabs have stored.
    if (document.visibilityState === "visible") return followOtherTabs(core);
    if (hasLeft) return;
    dispatchEvent(new Event(flushDraftsEvent));
    saveDrafts(core);
  };
  const leave = () => {
    // Composers listen to the same event, but one that was mounted later would have its say only after this.
    dispatchEvent(new Event(flushDraftsEvent));
    saveBeforeLeaving(core);
    hasLeft = true;
  };
  const comeBack = () => {
    if (hasLeft) takeBackUnsent(core);
    hasLeft = false;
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
