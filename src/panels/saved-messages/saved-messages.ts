import { listSavedMessages, setMessageSaved } from "../../api/messages";
import type { Message } from "../../contracts/messages";
import type { Core, WorkspaceState } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import type { Guard } from "../../core/guard";
import { changeMessageEverywhere } from "../../core/messages/on-screen";
import { openFoundMessage } from "../../core/navigation/navigate";
import { isBetweenPeople } from "../../core/team/between-people";
import { openInDirectMessage } from "../../core/team/closed-direct-messages";
import { watch } from "../../core/watch";

interface SavedMessages {
  /** The latest first. */
  list: Message[];
  loading: boolean;
  failed: boolean;
}

export const savedState = new FeatureState<SavedMessages>(() => ({
  list: [],
  loading: false,
  failed: false,
}));

const guardName = "saved messages";

/** As many as the server gives: who keeps something for later must find it then. */
export const mostListed = 100;

/** Keeps a message for later, or no longer. */
export async function toggleSaved(core: Core, message: Message): Promise<void> {
  const { id, channelId } = message;
  const renew = core.messageChanges.watch();
  const isDone = await core.attemptIn(channelId, "나중에 보기 상태를 변경하지 못했습니다.", async () => {
    const savedByMe = await setMessageSaved(channelId, id, !message.savedByMe);
    changeMessageEverywhere(core, channelId, id, (shown) => ({ ...shown, savedByMe }));
    savedState.patch(core, ({ list }) => {
      const others = list.filter((other) => other.id !== id);
      return { list: savedByMe ? [...renew([message]), ...others] : others };
    });
    core.speak(core.t(savedByMe ? "나중에 보기로 저장했습니다." : "나중에 보기에서 제거했습니다."));
  });
  if (!isDone) return;
  // A list that is on its way may be older than this change.
  if (savedState.get(core).loading) await loadSavedMessages(core);
  else core.guards.bump(guardName);
  // One that has left a full list makes room for an older one, which the next look would bring only in minutes.
  const hasRoom = message.savedByMe && savedState.get(core).list.length === mostListed - 1;
  if (hasRoom) await renewSavedMessages(core).catch(() => {});
}

/** Opens a saved message at its place; a direct message that the person has closed comes back with it. */
export async function openSavedMessage(core: Core, message: Message): Promise<void> {
  const { channelId } = message;
  const open = () => openFoundMessage(core, message);
  if (isBetweenPeople(core.state.team.bootstrap, channelId)) await openInDirectMessage(core, channelId, open);
  else open();
}

async function takeSavedMessages(core: Core, guard: Guard): Promise<void> {
  const renew = core.messageChanges.watch();
  const list = renew(await listSavedMessages(mostListed));
  guard.apply(() => {
    savedState.patch(core, { list });
    markSaved(core, list);
  });
}

/** Another device may have saved a message that is on the screen, or have taken it from the list. */
function markSaved(core: Core, list: readonly Message[]): void {
  const { timeline, thread } = core.state;
  const { root, replies = [] } = thread.thread ?? {};
  for (const { id, channelId, savedByMe = false } of [
    ...timeline.messages,
    ...(root ? [root] : []),
    ...replies,
  ]) {
    const isSaved = list.some((saved) => saved.id === id);
    if (isSaved === savedByMe || (!isSaved && list.length === mostListed)) continue;
    changeMessageEverywhere(core, channelId, id, (shown) => ({ ...shown, savedByMe: isSaved }));
  }
}

/** Adds what was saved on another device to the list that is shown, which stays until the answer comes. */
export async function renewSavedMessages(core: Core): Promise<void> {
  const { loading, failed } = savedState.get(core);
  if (!loading && !failed) await takeSavedMessages(core, core.guards.latest(guardName));
}

async function loadSavedMessages(core: Core): Promise<void> {
  const guard = core.guards.latest(guardName);
  savedState.patch(core, { loading: true, failed: false });
  try {
    await takeSavedMessages(core, guard);
  } catch {
    guard.apply(() => savedState.patch(core, { failed: true }));
  }
  guard.apply(() => savedState.patch(core, { loading: false }));
}

const isShown = ({ view }: WorkspaceState) => view.panel?.name === "saved-messages";

/** Loads the saved messages again where their panel could only say that they did not come. */
export function retrySavedMessages(core: Core): void {
  if (isShown(core.state) && savedState.get(core).failed) void loadSavedMessages(core);
}

/** Shows in the open panel what has become of the saved messages while nobody told of it. */
export function catchUpOnSavedMessages(core: Core): void {
  retrySavedMessages(core);
  if (!isShown(core.state)) return;
  renewSavedMessages(core).catch(() => {
    // The panel asks again by itself.
  });
}

/** Loads the saved messages whenever their panel opens. */
export function startSavedMessages(core: Core): () => void {
  const follow = (isOpen: boolean) => {
    if (isOpen) void loadSavedMessages(core);
    else {
      core.guards.bump(guardName);
      savedState.patch(core, { loading: false });
    }
  };
  follow(isShown(core.state));
  return watch(core, isShown, follow);
}
