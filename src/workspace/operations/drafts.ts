import type { DraftContent } from "../../conversation/composer/props";
import { keysOf } from "../../lib/keys-of";
import { flushDraftsEvent } from "../../lib/update-restart";
import type { Core } from "../core/core";
import {
  buildDraftKey,
  type ConversationDraft,
  findDraft,
  mergeDrafts,
  removeDraft,
  restoreUnsent,
  upsertDraft,
} from "../state/drafts";
import { getSelectedConversationId } from "../state/view";
import { draftsKey, readDrafts, writeDrafts } from "../storage/drafts";

const saveDelayMs = 200;

/** Stores the drafts that have changed here and leaves the others to the tabs that write them. */
export function saveDrafts(core: Core): boolean {
  const { list, unsaved } = core.state.drafts;
  if (unsaved.size === 0) return true;
  const drafts = mergeDrafts(list, readDrafts(core.accountKey), (key) => unsaved.has(key));
  if (!writeDrafts(core.accountKey, drafts)) return false;
  core.patch("drafts", { unsaved: new Set() });
  return true;
}

/** Whether the desktop shell may restart the page: nothing is on its way, and every draft is stored. */
export function mayRestart(core: Core): boolean {
  const { sending, drafts } = core.state;
  return (
    sending.pending.every(({ status }) => status === "cancelled") &&
    keysOf(drafts.replies).length === 0 &&
    saveDrafts(core)
  );
}

/** Keeps what stands unsent under a thread while the person looks at something else. */
export function keepReplyDraft(core: Core, rootId: string, draft: DraftContent): void {
  core.patch("drafts", ({ replies }) => {
    const { [rootId]: known, ...others } = replies;
    if (draft.text.trim() === "") return known === undefined ? {} : { replies: others };
    return { replies: { ...others, [rootId]: draft } };
  });
}

/**
 * Stores all that would go with the page: the drafts, and the texts of messages that have not been sent. The
 * latter stay out of this workspace's own list, for it may live on: then they are still on their way.
 */
function saveBeforeLeaving(core: Core): void {
  const { organizationId, accountKey } = core;
  const { list, unsaved } = core.state.drafts;
  // In the Android app the composer keeps its text until the message has been sent.
  const pending = core.nativeWeb ? [] : core.state.sending.pending;
  const unsent = pending.map((message) => ({ ...message, organizationId }));
  const ours = new Set([...unsaved, ...unsent.map(buildDraftKey)]);
  if (ours.size === 0) return;
  const drafts = mergeDrafts(list, readDrafts(accountKey), (key) => ours.has(key));
  writeDrafts(accountKey, restoreUnsent(drafts, unsent, new Date().toISOString()));
  core.patch("drafts", { unsaved: ours });
}

function changeDrafts(core: Core, conversationId: string, list: ConversationDraft[]): void {
  if (list === core.state.drafts.list) return;
  const key = buildDraftKey({ organizationId: core.organizationId, conversationId });
  core.patch("drafts", ({ unsaved }) => ({ list, unsaved: new Set(unsaved).add(key) }));
  // A composer hands out its last words as it goes, and that may be after the workspace has ended.
  if (core.guards.workspace().signal.aborted) saveBeforeLeaving(core);
}

/** Keeps what stands unsent in a conversation's composer. */
export function updateDrafts(core: Core, conversationId: string, { text, priority }: DraftContent): void {
  const { list } = core.state.drafts;
  const place = { organizationId: core.organizationId, conversationId };
  const known = findDraft(list, place);
  // Composers also hand out what they were given. Storing that again could undo what another tab wrote since.
  if (known?.text === text && known.priority === priority) return;
  changeDrafts(
    core,
    conversationId,
    upsertDraft(list, { ...place, text, priority }, new Date().toISOString()),
  );
}

/** Throws a conversation's draft away. */
export function deleteDraft(core: Core, conversationId: string): void {
  const { organizationId } = core;
  changeDrafts(core, conversationId, removeDraft(core.state.drafts.list, { organizationId, conversationId }));
}

/** Takes over what other tabs have stored, except for what changed here and what a composer here still holds. */
function followOtherTabs(core: Core, heldConversationId: string | undefined): void {
  const { organizationId, accountKey } = core;
  const held = heldConversationId && buildDraftKey({ organizationId, conversationId: heldConversationId });
  core.patch("drafts", ({ list, unsaved }) => ({
    list: mergeDrafts(list, readDrafts(accountKey), (key) => key === held || unsaved.has(key)),
  }));
}

/** Keeps the drafts of this workspace and those in the browser's storage in step. */
export function startDrafts(core: Core): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;

  const unsubscribe = core.store.subscribe(({ drafts, view }, before) => {
    if (drafts.unsaved !== before.drafts.unsaved && drafts.unsaved.size > 0) {
      clearTimeout(timer);
      timer = setTimeout(() => saveDrafts(core), saveDelayMs);
    }
    // The composer that is about to go still holds the draft of its conversation.
    const left = getSelectedConversationId(before.view);
    if (getSelectedConversationId(view) !== left) followOtherTabs(core, left);
  });
  const followStorage = ({ key }: StorageEvent) => {
    if (key !== null && key !== draftsKey(core.accountKey)) return;
    followOtherTabs(core, getSelectedConversationId(core.state.view));
  };
  const leave = () => {
    // Composers listen to the same event, but one that was mounted later would have its say only after this.
    dispatchEvent(new Event(flushDraftsEvent));
    saveBeforeLeaving(core);
  };
  addEventListener("storage", followStorage);
  addEventListener("pagehide", leave);

  return () => {
    unsubscribe();
    clearTimeout(timer);
    removeEventListener("storage", followStorage);
    removeEventListener("pagehide", leave);
    saveBeforeLeaving(core);
  };
}
