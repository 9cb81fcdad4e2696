import type { Core } from "../../core/core";
import { watch } from "../../core/watch";
import { askShell } from "../../lib/shell";
import { buildDraftsKey } from "../../lib/storage";
import { flushDraftsEvent } from "../../lib/update-restart";
import { hasKeptFiles } from "../composer/files/kept-files";
import { draftKinds } from "./draft-list";
import { draftLists } from "./draft-state";
import { dropSentDrafts } from "./drafts";
import { findHeldKey, followOtherTabs, saveBeforeLeaving, saveDrafts, takeBackUnsent } from "./save-drafts";
import { writeUnsentMessages } from "./stored-drafts";

const saveDelayMs = 200;

/** Whether the desktop shell may restart the page: nothing is on its way, no file waits, and every draft is stored. */
export function mayRestart(core: Core): boolean {
  const isSending = core.state.sending.pending.some(({ status }) => status !== "cancelled");
  return !isSending && !hasKeptFiles() && saveDrafts(core);
}

/** Whether the page holds files that would go with it: a draft keeps only words. */
function holdsFiles(core: Core): boolean {
  return hasKeptFiles() || core.state.sending.pending.some(({ files }) => files.length > 0);
}

/** Keeps the drafts of this workspace and those in the browser's storage in step. */
export function startDrafts(core: Core): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const save = () => {
    if (saveDrafts(core)) core.clearError("drafts");
    else
      core.fail(
        "이 브라우저가 초안을 저장하지 않습니다. 페이지를 닫으면 작성 중인 글이 사라집니다.",
        "drafts",
      );
  };
  // What the tab's last page was lost with is among the drafts now.
  if (saveDrafts(core)) writeUnsentMessages(core, core.state.sending.pending);

  const stops = draftKinds.flatMap((kind) => [
    draftLists[kind].watch(
      core,
      ({ unsaved }) => unsaved,
      ({ size }) => {
        if (size === 0) return;
        clearTimeout(timer);
        timer = setTimeout(save, saveDelayMs);
      },
    ),
    // A composer keeps what it holds until it has gone.
    watch(
      core,
      ({ view }) => findHeldKey(core, kind, view),
      () => setTimeout(() => followOtherTabs(core)),
    ),
  ]);
  stops.push(
    watch(
      core,
      ({ sending }) => sending.pending,
      () => writeUnsentMessages(core, core.state.sending.pending),
    ),
    watch(
      core,
      ({ timeline }) => timeline.messages,
      () => dropSentDrafts(core),
    ),
    watch(
      core,
      ({ thread }) => thread.thread,
      () => dropSentDrafts(core),
    ),
  );
  const followStorage = ({ key }: StorageEvent) => {
    if (draftKinds.some((kind) => key === buildDraftsKey(kind, core.accountKey))) followOtherTabs(core);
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
  const keepPage = (event: Event) => {
    // A shell that does not ask here asks the page before it restarts it.
    if (askShell("asksBeforeLeaving") && holdsFiles(core)) event.preventDefault();
  };
  const comeBack = () => {
    if (isGone) takeBackUnsent(core);
    isGone = false;
  };
  addEventListener("storage", followStorage);
  addEventListener("beforeunload", keepPage);
  addEventListener("pagehide", leave);
  addEventListener("pageshow", comeBack);
  document.addEventListener("visibilitychange", followSight);

  return () => {
    for (const stop of stops) stop();
    clearTimeout(timer);
    removeEventListener("storage", followStorage);
    removeEventListener("beforeunload", keepPage);
    removeEventListener("pagehide", leave);
    removeEventListener("pageshow", comeBack);
    document.removeEventListener("visibilitychange", followSight);
    saveBeforeLeaving(core);
  };
}
